#include "text/form.h"

#include <gtest/gtest.h>

#include <stdexcept>

TEST(Form, PutsInWhatItsMarksSay) {
  const struct {
    const char* form;
    std::vector<std::string> fields;
    std::optional<std::string> text;
  } cases[] = {
      {"{2} before {1}, {3} is missing", {"one", "two"}, "two before one,  is missing"},
      {"as {15} given", {"", "", "", "", "", "", "", "", "", "", "", "", "", "", "{1}\r"}, "as {1}\r given"},
      {"a{?1>0|+{1}}{?1!=0|, counted}{?2| of {2}}", {"5", "9"}, "a+5, counted of 9"},
      {"a{?1>0|+{1}}{?1!=0|, counted}{?2| of {2}}", {"-5", ""}, "a, counted"},
      {"a{?1>0|+{1}}{?1!=0|, counted}{?2| of {2}}", {"five", "0"}, "a of 0"},
      {"{=1|1:a mare|2:a {2}|:a racehorse}.", {"1", "stallion"}, "a mare."},
      {"{=1|1:a mare|2:a {2}|:a racehorse}.", {"2", "stallion"}, "a stallion."},
      {"{=1|1:a mare|2:a {2}|:a racehorse}.", {"", "stallion"}, "a racehorse."},
      {"{!1:1..25}place {2}", {"25.5", "3"}, "place 3"},
      {"{!1:1..25}place {2}", {"26", "3"}, std::nullopt},
      {"{!1:1..25}place {2}", {"nan", "3"}, std::nullopt},
      {"{gRanchAddBornSpaceGold} medals", {}, "5 medals"},
  };
  for (const auto& [form, fields, text] : cases) EXPECT_EQ(fill_form(form, fields), text) << form;
  EXPECT_THROW(fill_form("{Horse_Metre}"), std::logic_error);
}
