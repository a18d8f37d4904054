/*
 * Checks the data tree that is read from JSON text or built from C++ values, then looked up,
 * converted, changed and written back. A DataRef holds an element: indexing leads to a child, To
 * converts a value, and Save or ToString writes it. The tests share no state, and each builds its
 * own trees. Much of what they fix is the border between a quiet answer, such as null or 0, and a
 * particular error.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "kernel/tree/DataArray.h"
#include "kernel/tree/DataErrors.h"
#include "kernel/tree/DataObject.h"
#include "kernel/tree/DataPrimitve.h"

using namespace Quillo;
using Engine::Make;

namespace {

TEST(DataTree, LookUpsOfWhatIsMissingNeverFail) {
  const DataRef config = DataElement::Parse(R"({"a": null, "port": 70000, "list": [1, null, 2]})");
  EXPECT_TRUE(config["no"]->IsNull());
  // A missing member gives a null element that can be indexed further, so a long path needs no
  // checks on the way.
  EXPECT_EQ(config["no"]["server"]["name"].To<std::string>(), "");
  EXPECT_EQ(config["a"]["b"].To<std::string>(), "");
  EXPECT_EQ(config["no"].To<int>(), 0);
  // A missing member refuses bool although it gives 0 as int, while a stored null gives false
  // below.
  EXPECT_THROW(config["no"].To<bool>(), InvalidCastError);

  EXPECT_TRUE(config->ContainsKey("a"));
  EXPECT_FALSE(config["a"]);
  EXPECT_FALSE(config["a"].To<bool>());
  EXPECT_EQ(config["port"].To<std::uint32_t>(), 70000u);
  // Three items are written but two are counted, since the null is left out.
  EXPECT_EQ(config["list"]->Count(), 2);
  // An index past the end of a list throws; a number asked of an object just finds nothing.
  EXPECT_THROW(config["list"][5], OutOfRangeError);
  EXPECT_TRUE(config[5]->IsNull());

  const DataRef empty = Make<DataPrimitve>();
  EXPECT_EQ(empty->GetDataType(), DataType::Null);
  // An empty primitive has the type Null and yet is not the null element, so the two questions
  // must not be exchanged.
  EXPECT_FALSE(empty->IsNull());
}

TEST(DataTree, ConvertsByValue) {
  EXPECT_EQ(DataRef(std::int64_t(42)).To<int>(), 42);
  EXPECT_EQ(DataRef(" 42 ").To<int>(), 42);
  // Halves go to the even neighbour: 2.5 becomes 2, 3.5 becomes 4, and -2.50 below becomes -2.
  EXPECT_EQ(DataRef(2.5).To<int>(), 2);
  EXPECT_EQ(DataRef(3.5).To<int>(), 4);
  EXPECT_EQ(DataRef(true).To<int>(), 1);
  EXPECT_EQ(DataRef("1,234.5").To<double>(), 1234.5);
  EXPECT_TRUE(DataRef("TRUE").To<bool>());
  EXPECT_FALSE(DataRef(0).To<bool>());
  // The decimal is exact: 1 with one place after the point.
  EXPECT_EQ(DataRef(0.1).To<Decimal>(), (Decimal{.low = 1, .scale = 1}));
  EXPECT_EQ(DataRef(DataRef("-2.50").To<Decimal>()).To<int>(), -2);
  EXPECT_THROW(DataRef(5e9).To<int>(), OverflowError);
  EXPECT_THROW(DataRef(-1).To<std::uint8_t>(), OverflowError);
  // A number with a fraction is rounded, but text with a fraction is refused as an int.
  EXPECT_THROW(DataRef("2.5").To<int>(), FormatError);
  EXPECT_THROW(DataRef("yes").To<bool>(), FormatError);
  EXPECT_THROW(DataRef("a").To<Guid>(), InvalidCastError);
}

TEST(DataTree, WritesCompactJson) {
  // Each value is written to a string and to a stream, and both must match. JSON has no number for
  // NaN or infinity, so they are quoted; a decimal keeps its last zero.
  const struct {
    DataRef value;
    const char* text;
  } cases[] = {
      {0.1, "0.1"},
      {1.0, "1"},
      {1e20, "1E+20"},
      {0.00001, "1E-05"},
      {1.0 / 3, "0.33333333333333331"},
      {1e7f, "1E+07"},
      {std::int8_t(-5), "-5"},
      {std::numeric_limits<double>::quiet_NaN(), "\"NaN\""},
      {-std::numeric_limits<float>::infinity(), "\"-Infinity\""},
      {DataRef("1.50").To<Decimal>(), "1.50"},
      {"a\"b\\\n\xE2\x82\xAC", "\"a\\\"b\\\\\n\xE2\x82\xAC\""},
      {Make<DataObject>(), "{}"},
      {DataElement::Parse("{ 'a': [1, {\"b\": false}] , 'c': null }")["a"], R"([1, {"b": false}])"},
  };
  for (const auto& [value, text] : cases) {
    std::string written;
    value->Save(written);
    std::ostringstream bytes;
    value->Save(bytes);
    EXPECT_EQ(written, text);
    EXPECT_EQ(bytes.str(), text);
  }
  EXPECT_EQ(DataRef(true)->ToString(), "True");

  const auto object = Make<DataObject>();
  object->Add("id", Guid());
  // Adding a Guid works; the error comes when it is written.
  EXPECT_THROW(object->ToString(), NotImplementedError);
  object->Set("id", DataElement::Null());
  EXPECT_THROW(object->ToString(), InvalidCastError);
}

TEST(DataTree, ReadsPeoplesJsonAndRefusesBrokenText) {
  const char* source =
      "/* sizes */ { 'a': 12, \"b\": 12.0, // one\n \"c\": 18446744073709551615, 'a': '\\u00e9\\ud83d\\ude00' }";
  // The key 'a' comes twice: the later value wins, and the count is 3. Its last two escapes are a
  // surrogate pair that makes one character of four bytes.
  const DataRef root = DataElement::Parse(source);
  EXPECT_EQ(root["a"].To<std::string>(), "\xC3\xA9\xF0\x9F\x98\x80");
  EXPECT_EQ(root["b"].To<int>(), 12);
  EXPECT_EQ(root["c"].To<std::uint64_t>(), UINT64_MAX);
  EXPECT_EQ(root->Count(), 3);
  // An unchanged tree returns its source, comments and all. After Set it is written anew, so 12.0
  // becomes 12 and 'a' keeps its first place.
  EXPECT_EQ(root->ToString(), source);
  root->Set("a", 1);
  EXPECT_EQ(root->ToString(), R"({"a": 1, "b": 12, "c": 18446744073709551615})");

  for (const char* broken : {"", " \n", "null", "{", "[1,", "[1,]", "{\"a\"", "{\"a\": ", "{a: 1}", "[1 2]", "\"x",
                             "'x\\", "\"\\u12", "/* no end", "tru", "-", "1e999", "1-2", "]"})
    EXPECT_THROW(DataElement::Parse(broken), FormatError) << broken;
  // Endless nesting must end in an error, not in an exhausted stack.
  EXPECT_THROW(DataElement::Parse(std::string(1'000'000, '[')), FormatError);
}

TEST(DataTree, MergeTakesOnlyMissingMembersAndSharesThem) {
  const DataRef first = DataElement::Parse(R"({"a": 1, "b": {"x": 1}})");
  const DataRef later = DataElement::Parse(R"({"b": {"y": 2}, "c": 3})");
  first->Merge(later);
  first->Merge(DataElement::Null());
  // Merging does not go into members that both have: "b" keeps its x and gains no y. Merging null
  // changes nothing.
  EXPECT_EQ(first->ToString(), R"({"a": 1, "b": {"x": 1}, "c": 3})");
  EXPECT_EQ(first["c"], later["c"]);

  first["b"]->Set("x", 5);  // a container's text follows its own changes only
  EXPECT_EQ(first->ToString(), R"({"a": 1, "b": {"x": 1}, "c": 3})");
}

TEST(DataTree, CannotChangeUnderAReader) {
  const DataRef tree = DataElement::Parse(R"({"a": 1, "b": 2, "c": 3})");
  auto& object = dynamic_cast<DataObject&>(*tree);
  std::string read;
  for (const DataPair& pair : object) read += pair.first + pair.second->ToString();
  EXPECT_EQ(read, "a1b2c3");
  // Wrapped in a lambda so that the whole loop can be expected to throw.
  const auto clear = [&] {
    for (const DataPair& pair : object) object.Remove(pair.first);
  };
  EXPECT_THROW(clear(), InvalidOperationError);

  std::vector<DataPair> copy(4);
  // The first removal took effect before the error, so "b" and "c" are left. They fit into places
  // 2 and 3 of four, but from 3 on they would need a fifth.
  object.CopyTo(copy, 2);
  EXPECT_EQ(copy[2].first, "b");
  EXPECT_THROW(object.CopyTo(copy, 3), OutOfRangeError);
}

TEST(DataTree, IsBuiltFromGenericValues) {
  const DataRef tree = DataElement::ToDataElement(DataElement::GenericPairs{
      {"name", std::string("Zoe")}, {"sizes", std::vector<std::any>{36, 38.5}}, {"none", {}}});
  EXPECT_EQ(tree->ToString(), R"({"name": "Zoe", "sizes": [36, 38.5], "none": null})");
  // Building refuses a double key, where parsing lets the later one win.
  EXPECT_THROW(DataElement::ToDataElement(DataElement::GenericPairs{{"a", 1}, {"a", 2}}), DuplicateKeyError);
}

}  // namespace
