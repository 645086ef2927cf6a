#pragma once
// Lists on the screen, with one row for each item.
//
//     class PackRow : public View<Ref<PackInfo>> {
//     public:
//         Need<Text> price;
//         FIELDS(View<Ref<PackInfo>>, price)
//         void Show() override { price->Set(Format("{0}", Model->price)); }
//     };
//     class PackList : public CollectionDisplayer<PackRow> {
//     public:
//         FIELDS(CollectionDisplayer<PackRow>)
//     };
//
//     packs->SetItems(shop->packs).Show();
#include "foundation/prelude.h"

// Shows one item.
template <class T> class View : public Component {
public:
    FIELDS(Component)
    T Model{};

    View& SetModel(T model) {
        Model = std::move(model);
        return *this;
    }
    virtual void Show() = 0;
};

// A list. It makes rows when it needs more, and keeps them.
template <class Row> class CollectionDisplayer : public Component {
public:
    using Item = decltype(Row::Model);
    Need<Row> row;      // a template, or a switched-off "#row" in the list's own file
    Ref<Object> parent; // the parent of the rows; if it isn't set: the list itself
    FIELDS(Component, row, parent)

    CollectionDisplayer& SetItems(std::vector<Item> items) {
        Items_ = std::move(items);
        return *this;
    }
    // Sets the number of rows, filled or empty. Without this call, there is one row for each item.
    CollectionDisplayer& SetCapacity(size_t capacity) {
        Capacity_ = capacity;
        return *this;
    }
    Item GetItem(size_t index) const { return index < Items_.size() ? Items_[index] : Item{}; }
    const std::vector<Item>& GetAllItem() const { return Items_; }
    const std::vector<Ref<Row>>& Rows() const { return rows_; } // also the rows that are switched off

    virtual void Show() {
        const size_t places = Capacity_.value_or(Items_.size());
        while (rows_.size() < places) {
            rows_.push_back(Copy(row, parent ? parent.Find() : &object));
            OnNewRow(*rows_.back());
        }
        for (size_t i = 0; i < rows_.size(); ++i) {
            rows_[i]->object.SetActive(i < places);
            if (i < places)
                rows_[i]->SetModel(GetItem(i)).Show();
        }
    }

protected:
    virtual void OnNewRow(Row&) {} // called once for each row, for example to listen to its buttons

private:
    std::vector<Item> Items_;
    std::optional<size_t> Capacity_;
    std::vector<Ref<Row>> rows_;
};
