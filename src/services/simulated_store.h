// Stands in for the phone's store: a box in which the player pays, cancels or lets it fail. No money moves. What he
// owns is kept in a file of its own, as a real store remembers it apart from the game.
#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "services/store_service.h"
#include "ui/base/tap.h"

class SimulatedStore final : public StoreService {
 public:
  // What a test can make of it
  enum Operation { initialising, querying, purchasing, consuming };
  enum Conduct {
    answers,
    fails,
    withholds,  // it does what is asked, and never says so
  };
  std::map<Operation, Conduct> script;
  int charges() const;  // on this phone, in all runs

  void initialise(std::string_view public_key) override;
  void query_inventory(std::string_view product) override;
  void purchase(std::string_view product, std::string_view note, std::string_view goods,
                std::string_view price) override;
  void consume(std::string_view product) override;
  void poll() override;
  void draw() override;
  void tap() override;

  std::string on_sale;  // the product whose box is open, or ""
  Button ButPay, ButCancel, ButFail, ButClose;

 private:
  void tell(Operation operation, std::function<void()> event);
  void charge();
  void refuse(std::string_view error, int response);

  std::string note_, goods_, price_;
  std::vector<std::function<void()>> events_;  // for the next frame
};

extern SimulatedStore simulated_store;
extern StoreService* store_service;  // the simulated one, until a build has another
