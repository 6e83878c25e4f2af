/*
 * Checks how documents are parsed, converted, written, changed and observed. ToString and Save are
 * two ways of writing: ToString gives back a kept text while nothing below has changed, and Save
 * writes the values afresh. The tests build a document, change it and compare the resulting text,
 * or pin down which exception a conversion or a write throws. Told and Listener serve the
 * subscription test: Told raises a notice on demand, and Listener is a subscriber with a method of
 * its own.
 */
using System.Text;
using Zelvora.Data;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public class DocumentTests
{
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
            var document = DataElement.Parse(text);
            // A freshly parsed document returns its source, comments and all, so the normal form
            // is tested with Save.
            Assert.Equal(text, document.ToString());
            using var written = new StringWriter();
            document.Save(written);
            result = written.ToString();
            using var stream = new MemoryStream();
            document.Save(stream);
            // GetString would keep a byte order mark as a character, so equality also shows that
            // the stream gets none.
            Assert.Equal(result, Encoding.UTF8.GetString(stream.ToArray()));
        }
        catch (FormatException)
        {
            // Only a FormatException counts as the expected error; a failed assertion above is of
            // another type and still fails the test.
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
        Assert.Throws<InvalidCastException>(() => (bool)document["x"]);
        Assert.True(document.ContainsKey("n"));
        Assert.False((bool)document["n"]);
        Assert.Equal(2, (int)document["half"]);
    }

    [Fact]
    public void Each_type_converts_both_ways_by_its_rule()
    {
        DataElement? none = null;
        // Two kinds of nothing: a C# null converts to a default, while DataElement.Null is an
        // object and refuses the conversion to double below.
        var (missing, list) = (DataElement.Null, new DataArray(1, none));
        var moment = new DateTime(2026, 12, 24);
        Assert.Equal((false, 0.0, '\0', "", 0), ((bool)none, (double)none, (char)none, (string)none, (int)list));
        Assert.Equal((TimeSpan.MinValue, Guid.Empty, DataElement.ErrorUri), ((TimeSpan)none, (Guid)none, (Uri?)none));
        Assert.Null((Uri?)new DataPrimitve(null));
        // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
        Assert.Equal((2, 4L, 70000u, 'x'), ((int)(DataElement)2.5, (long)(DataElement)3.5f, (uint)(DataElement)70000, (char)(DataElement)"x"));
        Assert.Equal((1, true, "True", 2.5m), ((byte)(DataElement)true, (bool)(DataElement)"TRUE", (string)(DataElement)true, (decimal)(DataElement)"2.5"));
        // A DateTime counts as a string but converts back; the text of a date, further down, does
        // not convert to one.
        Assert.Equal((moment, DataType.String), ((DateTime)(DataElement)moment, ((DataElement)moment).DataType));
        // The cast rounds to 0.3, while GetFormattedString keeps the digits needed to read back
        // the same double.
        Assert.Equal(("0.3", "0.30000000000000004"), ((string)(DataElement)(0.1 + 0.2), new DataPrimitve(0.1 + 0.2).GetFormattedString()));
        Assert.Throws<OverflowException>(() => (ushort)(DataElement)70000);
        Assert.Throws<FormatException>(() => (bool)(DataElement)"yes");
        Assert.Throws<InvalidCastException>(() => (double)missing);
        Assert.Throws<InvalidCastException>(() => (DateTime)(DataElement)"2026-12-24");
        Assert.Throws<InvalidCastException>(() => (long)list);
    }

    [Fact]
    public void Values_set_by_code_are_written_as_JSON_or_refused()
    {
        var document = DataElement.Parse("{}");
        document["none"] = null!;
        document["endless"] = double.NaN;
        document["many"] = new DataObject { ["text"] = "a \"b\\\u0001 😀" };
        Assert.Equal("""{"none": null, "endless": "NaN", "many": {"text": "a \"b\\\u0001 😀"}}""", document.ToString());

        document["id"] = Guid.Empty;
        // ToString refuses a Guid, but Save writes it as text.
        Assert.Throws<NotImplementedException>(document.ToString);
        using var stream = new MemoryStream();
        document.Save(stream);
        Assert.EndsWith("""
            "id": "00000000-0000-0000-0000-000000000000"}
            """, Encoding.UTF8.GetString(stream.ToArray()));
        Assert.Throws<InvalidCastException>(new DataArray(DataElement.Null).ToString);
        Assert.Throws<InvalidOperationException>(new DataArray(new DataPrimitve(null)).ToString);
    }

    [Fact]
    public void A_kept_text_lasts_until_anything_below_it_changes()
    {
        const string Source = """{ "a": [ {"b": 1} ] } // the first""";
        var document = DataElement.Parse(Source);
        var inner = document["a"][0];
        // The odd spacing and the comment survive because the very same string is returned.
        Assert.Same(Source, document.ToString());
        // A change two levels down must discard the texts kept above it, or the document would
        // return the old one.
        inner["b"] = 2;
        var written = document.ToString();
        Assert.Equal("""{"a": [{"b": 2}]}""", written);
        Assert.Same(written, document.ToString());
        Assert.Equal("""{"b": 2}""", inner.ToString());
        ((DataArray)document["a"]).RemoveAt(0);
        Assert.Equal("""{"a": []}""", document.ToString());
    }

    [Fact]
    public void Arrays_and_objects_are_changed_by_their_own_rules()
    {
        DataElement one = 1;
        var array = new DataArray(one, null);
        array.Add(null);
        array.AddRange([null, 2]);
        array.Insert(0, "first");
        // Elements are compared by identity: 1 is turned into a new element here and is not found,
        // while one is at index 1. Remove comes last because a tuple is evaluated from left to
        // right.
        Assert.Equal((1, -1, true), (array.IndexOf(one), array.IndexOf(1), array.Remove(one)));
        Assert.Equal("""["first", null, null, 2]""", array.ToString());
        Assert.Throws<ArgumentOutOfRangeException>(() => array[4] = 1);

        var map = new DataObject { { "a", one }, { "b", 2 } };
        Assert.Throws<ArgumentException>(() => map.Add("a", 3));
        // The pair's value is a new element, equal in number but not the same object, so a stays.
        Assert.False(map.Remove(KeyValuePair.Create<string, DataElement>("a", 1)) || map.TryGetValue("c", out _));
        map["a"] = 4;
        Assert.Equal("""{"a": 4, "b": 2}""", map.ToString());

        var made = DataElement.ToDataElement(new Dictionary<string, object?> { ["list"] = new object?[] { 1, null, "text" }, ["none"] = null });
        Assert.Equal("""{"list": [1, null, "text"], "none": null}""", made!.ToString());
    }

    [Fact]
    public void Subscribers_hear_what_a_document_tells_and_end_with_their_owner()
    {
        var (document, retainer, heard) = (new Told(), new Retainer(), new List<string>());
        CollectionChangedEventHandler<DataElement> hear = (_, action, _, items) => heard.Add($"{action} {items.Count}");
        document.Subscribe(hear);
        document.Subscribe(hear);
        document.Subscribe(retainer, hear);
        // hear counts once though subscribed twice; its subscription through the retainer counts
        // separately and is called after the listener.
        document.Subscribe(new Listener(heard).Hear);
        document.Add(1);
        Assert.Empty(heard);
        document.Tell();
        Assert.Equal(["Add 1", "listener", "Add 1"], heard);
        document.UnSubscribe(document);
        // Takes away only the plain subscription; the one bound to the retainer stays.
        document.UnSubscribe(hear);
        heard.Clear();
        document.Tell();
        Assert.Equal(["listener", "Add 1"], heard);
        // Keeps the retainer from being collected before the second Tell, which could end its
        // subscription.
        GC.KeepAlive(retainer);
    }

    [Fact]
    public void Merging_adds_only_missing_top_level_keys()
    {
        var document = DataElement.Parse("""{"x": 1, "y": {"p": 1}}""");
        document.Merge(DataElement.Parse("""{"y": {"q": 2}, "z": 3}"""));
        document.Merge(DataElement.Parse("[4]"));
        document.Merge(null);
        Assert.Equal("""{"x": 1, "y": {"p": 1}, "z": 3}""", document.ToString());
    }

    private sealed class Told : ObservableDataArray
    {
        public void Tell() => Notify(CollectionAction.Add, [], this);
    }

    private sealed class Listener(List<string> heard)
    {
        public void Hear(object sender, CollectionAction action, ICollection<DataElement> oldItems, ICollection<DataElement> newItems) => heard.Add("listener");
    }
}
