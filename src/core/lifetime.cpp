#include "core/lifetime.h"

struct Lifetime::Field {
  void (*begin_anew)(void*);
  void* field;
  Field* next;
};

bool Lifetime::begins() { return true; }

void Lifetime::end() {
  if (shorter_) shorter_->end();
  for (const Field* one = fields_; one; one = one->next) one->begin_anew(one->field);
}

void Lifetime::add(void (*begin_anew)(void*), void* field) { fields_ = new Field{begin_anew, field, fields_}; }
