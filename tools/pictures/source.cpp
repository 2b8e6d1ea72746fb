/*
 * Reads the lists of pictures and composes a self-contained SVG for each, unless a PNG replaces it
 * or it is a letter. List goes through the list files, each_name turns a pattern into single names
 * with their values, and fill_in puts those values into the drawing. Shapes then follows the
 * references into the library and collects what this one picture needs for its defs. The library
 * and the drawings are kept as raw text and filled in anew for each picture. Errors travel up as
 * exceptions and gain the list file and row on the way.
 */
#include "source.h"

#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "formula.h"

namespace {

namespace fs = std::filesystem;

std::string read_file(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) throw std::runtime_error("cannot read " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

// What stands between <svg ...> and </svg>, without comments.
std::string inside_of_svg(const fs::path& path) {
  std::string text = read_file(path);
  // Comments go first, since tags inside them would upset the count of open elements in
  // read_library.
  for (std::size_t at; (at = text.find("<!--")) != std::string::npos;) text.erase(at, text.find("-->", at) + 3 - at);
  const std::size_t open = text.find('>', text.find("<svg"));
  // The last closing tag counts, so the text may hold an svg element of its own.
  const std::size_t close = text.rfind("</svg>");
  if (open == std::string::npos || close == std::string::npos) throw std::runtime_error("no drawing: " + path.string());
  return text.substr(open + 1, close - open - 1);
}

// The mark has to end with the opening quote. Returns an empty text when the mark does not occur.
std::string quoted_after(std::string_view text, std::string_view mark) {
  const std::size_t at = text.find(mark);
  if (at == std::string_view::npos) return {};
  const std::size_t start = at + mark.size();
  return std::string(text.substr(start, text.find('"', start) - start));
}

// The top elements of all library files by their id.
std::map<std::string, std::string> read_library(const fs::path& folder) {
  std::map<std::string, std::string> shapes;
  for (const auto& file : fs::directory_iterator(folder)) {
    const std::string text = inside_of_svg(file);
    // Counts the open elements. In <g id="a"><path/></g> it goes 1, 1, 0, and at 0 the top element
    // is complete.
    int depth = 0;
    std::size_t start = 0;
    for (std::size_t at = 0; (at = text.find('<', at)) != std::string::npos;) {
      const std::size_t end = text.find('>', at);
      if (end == std::string::npos) throw std::runtime_error("a tag is open in " + file.path().string());
      // Only a tag met outside all others begins a shape.
      if (depth == 0) start = at;
      if (text[at + 1] == '/')
        --depth;
      else if (text[end - 1] != '/')
        ++depth;
      at = end + 1;
      if (depth != 0) continue;
      const std::string shape = text.substr(start, at - start);
      // Looks in the first tag alone, so the id of an inner element is not taken for the shape's.
      const std::string id = quoted_after(shape.substr(0, shape.find('>')), "id=\"");
      if (id.empty()) throw std::runtime_error("a shape without id in " + file.path().string() + ": " + shape);
      // Ids have to be unique across all library files, because references name no file.
      if (!shapes.emplace(id, shape).second) throw std::runtime_error("two shapes are called " + id);
    }
  }
  return shapes;
}

// Collects the library's shapes that a drawing refers to. A reference can give values of its own, which hold for all
// that stands in the shape: href="#race silk=url(#blue) hide=#444".
class Shapes {
 public:
  // Holds a reference, so the library must outlive it. One object serves one picture: it gathers
  // just the shapes that this picture uses.
  explicit Shapes(const std::map<std::string, std::string>& library) : library_(library) {}

  // Returns the text with its references to the collected shapes.
  std::string link(std::string text, const Values& values, const std::string& copy = "") {
    // The order matters: a url given as a value inside an href moves into the values during the
    // first round, before the second one looks for urls in the text.
    for (const std::string_view mark : {"href=\"#", "url(#"}) {
      for (std::size_t at = 0; (at = text.find(mark, at)) != std::string::npos;) {
        at += mark.size();
        const std::string reference = text.substr(at, text.find(mark[0] == 'h' ? '"' : ')', at) - at);
        const std::string id = reference.substr(0, reference.find(' '));
        const auto shape = library_.find(id);
        if (shape == library_.end()) {
          // An id that stands in the text itself is the drawing's own, and the reference stays as
          // it is.
          if (text.find(" id=\"" + id + '"') == std::string::npos) throw std::runtime_error("no shape is called " + id);
          continue;
        }
        // A copy, so values given by this reference do not leak to its neighbours, while those
        // from outside still hold.
        Values own = values;
        for (std::stringstream words(reference.substr(id.size())); words >> std::ws && !words.eof();) {
          std::string word;
          words >> word;
          own[word.substr(0, word.find('='))] = word.substr(word.find('=') + 1);
        }
        // A reference with values gets a numbered copy of the shape, such as race_copy1. A plain
        // href inside that copy takes over the suffix, so that it sees the same values; a plain
        // url keeps the bare id.
        const std::string its_copy = reference != id ? "_copy" + std::to_string(++copies_) : mark[0] == 'h' ? copy : "";
        add(id, shape->second, own, its_copy);
        // The values are dropped from the reference, and only the id of the collected shape is
        // left.
        text.replace(at, reference.size(), id + its_copy);
      }
    }
    return text;
  }

  std::string all() const {
    std::string text;
    for (const auto& [id, shape] : used_) text += shape;
    return text;
  }

 private:
  void add(const std::string& id, const std::string& shape, const Values& values, const std::string& copy) {
    // The name is entered before the shape is filled in. A shape that is already there is not made
    // twice, and plain references that lead back to it end here instead of going round for ever.
    if (!used_.try_emplace(id + copy).second) return;
    std::string filled = fill_in(shape, values);
    // 5 stands for id=" and the closing quote: id="race" has 4 + 5 = 9 characters.
    filled.replace(filled.find("id=\"" + id + '"'), id.size() + 5, "id=\"" + id + copy + '"');
    // Linking can add further shapes, so everything that a shape needs is collected along with it.
    used_[id + copy] = link(filled, values, copy);
  }

  const std::map<std::string, std::string>& library_;
  std::map<std::string, std::string> used_;
  int copies_ = 0;
};

// A line of the list, cut at blanks outside of quotes.
std::vector<std::string> words_of(const std::string& line) {
  std::vector<std::string> words;
  // "open" tells whether the next character continues the last word, so several blanks in a row
  // make no empty words. The quotes themselves are dropped: view="0 0 10 10" becomes the single
  // word view=0 0 10 10.
  bool open = false, quoted = false;
  for (const char c : line) {
    if (c == '"') {
      quoted = !quoted;
    } else if (c == ' ' && !quoted) {
      open = false;
    } else {
      if (!open) words.emplace_back();
      open = true;
      words.back() += c;
    }
  }
  return words;
}

// "1..3" gives 1, 2 and 3, both ends included; "gold,silver," gives gold, silver and an empty
// text.
std::vector<std::string> choices_of(const std::string& text) {
  std::vector<std::string> choices;
  if (const std::size_t dots = text.find(".."); dots != std::string::npos) {
    for (int i = std::stoi(text); i <= std::stoi(text.substr(dots + 2)); ++i) choices.push_back(std::to_string(i));
    return choices;
  }
  std::stringstream parts(text);
  for (std::string part; std::getline(parts, part, ',');) choices.push_back(part);
  // getline yields nothing behind the last comma, so the empty choice is added by hand.
  if (text.ends_with(',')) choices.emplace_back();
  return choices;
}

// "btn_{n=1..11}_{part=1..3}" stands for 33 pictures. Calls back with each name and the values that made it; "part_no"
// is the place of the choice for "part", counted from 1.
template <class Call>
void each_name(const std::string& pattern, Values values, const Call& call) {
  const std::size_t open = pattern.find('{');
  // With no brace left the name is finished; every branch of the recursion ends here.
  if (open == std::string::npos) return call(pattern, values);
  const std::size_t close = pattern.find('}', open), is = pattern.find('=', open);
  // No equals sign before the closing brace means that a value set further left is used again:
  // "a_{n=1..2}_{n}" gives a_1_1 and a_2_2. A name not set yet makes at() throw.
  if (is > close) {
    return each_name(
        pattern.substr(0, open) + values.at(pattern.substr(open + 1, close - open - 1)) + pattern.substr(close + 1),
        values, call);
  }
  int number = 0;
  for (const std::string& choice : choices_of(pattern.substr(is + 1, close - is - 1))) {
    const std::string key = pattern.substr(open + 1, is - open - 1);
    values[key] = choice;
    values[key + "_no"] = std::to_string(++number);
    // Takes the leftmost brace first, so later ones can use its value, and the last one changes
    // fastest.
    each_name(pattern.substr(0, open) + choice + pattern.substr(close + 1), values, call);
  }
}

// Holds what all lists share: the library, the drawings read so far and the names already taken.
class List {
 public:
  explicit List(const fs::path& folder) : folder_(folder), library_(read_library(folder / "library")) {}

  std::vector<Picture> read() {
    const fs::directory_iterator lists(folder_ / "lists");
    // A directory is listed in no certain order; the set sorts the paths, so the pictures come out
    // in the same order on each run.
    for (const fs::path& list : std::set<fs::path>(begin(lists), end(lists))) read(list);
    // Moves the result out, so it is good for one call.
    return std::move(pictures_);
  }

 private:
  void read(const fs::path& list) {
    std::ifstream file(list);
    std::string family = list.stem().string(), line;
    // Each file starts again with fineness 2 and its own name as the family, until a line with "==
    // " changes them.
    fineness_ = 2;
    for (int row = 1; std::getline(file, line); ++row) {
      if (line.empty() || line[0] == '#') continue;
      if (line.starts_with("== ")) {
        fineness_ = line.ends_with(" x1") ? 1 : 2;
        // Cuts off the "== " and, if present, the " x1": "== Cups x1" has 10 characters, and 10 -
        // 6 leaves the 4 of Cups.
        family = line.substr(3, line.size() - (fineness_ == 1 ? 6 : 3));
        continue;
      }
      try {
        add(words_of(line), family);
      } catch (const std::exception& error) {
        // Rows count from 1 and include comments and empty lines, so the number matches what an
        // editor shows.
        throw std::runtime_error(list.filename().string() + ":" + std::to_string(row) + ": " + error.what());
      }
    }
  }

  // name, size, then the drawing (the picture's own name when it is left out) and its values
  void add(const std::vector<std::string>& words, const std::string& family) {
    if (words.size() < 2) throw std::runtime_error("a name and a size are wanted");
    each_name(words[0], {}, [&](const std::string& name, Values values) {
      // Names are unique across all lists, since replacements are found by them.
      if (!names_.insert(name).second) throw std::runtime_error(name + " is listed twice");
      Picture picture;
      picture.name = name;
      picture.family = family;
      // Only the values from the name can be used in the size, as w and h come from it.
      const std::string size = fill_in(words[1], values);
      picture.width = std::stoi(size);
      // "120x60" is read as 120 up to the x and as 60 behind it. Without an x the whole text is
      // read again, so "64" is a square.
      picture.height = std::stoi(size.substr(size.find('x') + 1));
      picture.fineness = fineness_;
      values["name"] = name;
      values["w"] = std::to_string(picture.width);
      values["h"] = std::to_string(picture.height);
      std::string drawing = name;
      // Worked through from left to right, so a value can use w, h and those given before it on
      // the line.
      for (std::size_t i = 2; i < words.size(); ++i) {
        const std::size_t is = words[i].find('=');
        if (is == std::string::npos)
          drawing = fill_in(words[i], values);
        else
          values[words[i].substr(0, is)] = fill_in(words[i].substr(is + 1), values);
      }
      draw(picture, drawing, values);
      pictures_.push_back(std::move(picture));
    });
  }

  // "view" is the part of the drawing that the picture shows: left, top, width and height. The drawing is as large as
  // the picture, unless the list gives it a w and an h of its own.
  void draw(Picture& picture, const std::string& drawing, Values& values) {
    picture.png = folder_ / "replacements" / (picture.name + ".png");
    // The path stays set, and that is how later steps know that a PNG is to be used.
    if (fs::exists(picture.png)) return;
    // Must be emptied again, or the picture would be taken for a PNG.
    picture.png.clear();
    if (drawing == "letter") {
      // The code is a number, so code=65 stands for A.
      picture.letter = static_cast<char>(std::stoi(values.at("code")));
      return;
    }
    // The list may have replaced w and h by now, so this is the size of the drawing and not
    // necessarily that of the picture.
    double left = 0, top = 0, width = std::stod(values["w"]), height = std::stod(values["h"]);
    if (const auto view = values.find("view"); view != values.end()) {
      std::istringstream(view->second) >> left >> top >> width >> height;
      // A cut-out is drawn with some of its surroundings, which are cut off again once it is in
      // pixels.
      picture.margin = 24;
    }
    // The margin in units of the drawing: when a picture 100 wide shows 50 of it, 24 becomes 12.
    // The viewBox grows by this on every side, so the scale stays the same.
    const double across = picture.margin * width / picture.width, down = picture.margin * height / picture.height;
    std::string& source = drawings_[drawing];
    // Read and checked once for each drawing; later pictures use the stored text, whose braces are
    // still open.
    if (source.empty()) {
      source = inside_of_svg(folder_ / "drawings" / (drawing + ".svg"));
      for (const auto& [id, shape] : library_)  // the drawing's own would not be seen
        if (source.find(" id=\"" + id + '"') != std::string::npos)
          throw std::runtime_error(drawing + " has a shape called " + id + ", as the library has");
    }
    Shapes shapes(library_);
    // Filled in first, because a reference may itself contain braces. It also has to come before
    // shapes.all() below, which returns only what linking has collected.
    const std::string body = shapes.link(fill_in(source, values), values);
    std::ostringstream svg;
    svg << "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\""
        << (picture.width + 2 * picture.margin) * picture.fineness << "\" height=\""
        << (picture.height + 2 * picture.margin) * picture.fineness << "\" viewBox=\"" << left - across << ' '
        << top - down << ' ' << width + 2 * across << ' ' << height + 2 * down
        << "\" preserveAspectRatio=\"none\"><defs>" << shapes.all() << "</defs>" << body << "</svg>";
    picture.svg = svg.str();
  }

  fs::path folder_;
  // The first holds shapes by id, the second the raw drawings by name.
  std::map<std::string, std::string> library_, drawings_;
  std::set<std::string> names_;
  int fineness_ = 2;
  std::vector<Picture> pictures_;
};

}  // namespace

// The list is only needed while reading; the pictures are moved out of it and hold their own text.
std::vector<Picture> read_pictures(const fs::path& folder) { return List(folder).read(); }
