/*
 * Checks reading, writing, converting and merging of JSON documents. The tests parse a text, in
 * some cases change the document, and compare the text that ToString gives or the value that a
 * cast gives.
 */
using Zelvora.Data;

namespace Zelvora.Tests;

public class DocumentTests
{
    /// <summary>
    /// An expected null means that the text comes back unchanged. The last of two equal keys wins,
    /// text after the first value is ignored, null is dropped from a parsed array, and 1e3 is
    /// written as 1000.
    /// </summary>
    [Theory]
    [InlineData("""{"a": 1, "b": [true, "x"], "c": null}""", null)]
    [InlineData("""// settings\n{ 'k': 1, "k": 2 /* last */ , 'it''s':0}""", "error")]
    [InlineData("{ 'k': 1, /* last wins */ \"k\": 2 } rest", """{"k": 2}""")]
    [InlineData("[1, null, 2, -7, 0.1, 1e3, 18446744073709551615]", "[1, 2, -7, 0.1, 1000, 18446744073709551615]")]
    [InlineData("""["\u00e9\"\\\n"]""", """["é\"\\\n"]""")]
    [InlineData("""{"a": """, "error")]
    [InlineData("[1 2]", "error")]
    [InlineData("[\"open", "error")]
    [InlineData("", "error")]
    public void Text_is_read_and_written(string text, string? expected)
    {
        string result;
        try
        {
            result = DataElement.Parse(text).ToString();
        }
        catch (FormatException)
        {
            result = "error";
        }
        Assert.Equal(expected ?? text, result);
    }

    [Fact]
    public void Missing_values_are_safe_to_ask_for()
    {
        var document = DataElement.Parse("""{"a": {"b": "42"}, "n": null, "half": 2.5}""");

        Assert.Equal(42, (int)document["a"]["b"]);
        Assert.True(document["x"]["y"]["z"].IsNull);
        Assert.Equal((0, ""), ((int)document["x"], (string)document["x"]));
        // A missing key reads as 0 or as an empty text, but has no truth value; a null that is
        // present does, and gives false.
        Assert.Throws<InvalidCastException>(() => (bool)document["x"]);
        Assert.True(document.ContainsKey("n"));
        Assert.False((bool)document["n"]);
        Assert.Equal(2, (int)document["half"]);
    }

    [Fact]
    public void Values_set_by_code_are_written_as_JSON_and_never_cut()
    {
        var document = DataElement.Parse("{}");
        document["none"] = (string?)null;
        document["letter"] = new DataPrimitve('x');
        document["endless"] = double.NaN;
        document["many"] = 300;
        Assert.Equal("""{"none": null, "letter": "x", "endless": "NaN", "many": 300}""", document.ToString());
        // 300 does not fit a byte, whose highest value is 255, and is refused instead of cut to
        // 44.
        Assert.Throws<OverflowException>(() => (byte)document["many"]);
    }

    [Fact]
    public void Merging_adds_only_missing_top_level_keys()
    {
        var document = DataElement.Parse("""{"x": 1, "y": {"p": 1}}""");
        document.Merge(DataElement.Parse("""{"y": {"q": 2}, "z": 3}"""));
        // y stays whole, without q; an array or null as the source changes nothing.
        document.Merge(DataElement.Parse("[4]"));
        document.Merge(null);
        Assert.Equal("""{"x": 1, "y": {"p": 1}, "z": 3}""", document.ToString());
    }
}
