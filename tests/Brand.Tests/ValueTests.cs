/*
 * Checks the small value types and data helpers of the content library: random ids, optional and
 * alternative properties, change detection, JSON records, look-ups and flags read from text. A
 * common thread is that reading or writing a value not in force is quietly ignored, and that
 * failures come back as null, false or a default. Only the cloning check needs a headless host,
 * for its scene objects.
 */
using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.Tests;

public sealed class ValueTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(7)]
    public void Ids_come_once_in_a_pass_and_never_twice_in_a_row(int count)
    {
        var ids = new LumoRandomIdGenerator(count);
        List<int> Draw(int draws) => [.. Enumerable.Range(0, draws).Select(_ => ids.RandomId())];
        var all = Enumerable.Range(0, count).ToList();
        if (count < 2)
        {
            // With no ids the answer is -1, and a single id 0 has to repeat; count - 1 covers
            // both.
            Assert.All(Draw(5), id => Assert.Equal(count - 1, id));
            return;
        }
        // No id is -1, so the first pass is expected to hold all ids.
        var last = -1;
        for (var pass = 0; pass < 20; pass++)
        {
            // Every pass after the first leaves out the id that came last.
            var drawn = Draw(pass == 0 ? count : count - 1);
            Assert.Equal(all.Where(id => id != last), drawn.Order());
            last = drawn[^1];
        }
        // One draw leaves a pass half done; after Reset a full pass follows, with no id left out.
        ids.RandomId();
        ids.Reset();
        Assert.Equal(all, Draw(count).Order());
    }

    [Fact]
    public void Optional_values_rest_while_they_are_off_and_each_clone_has_its_own()
    {
        var size = new LumoOptionalFloatProperty(2.5f) { Used = false };
        size.Value = 3;
        // While off, the property drops the 3 written to it and reads as 0; the 2.5 beneath
        // reappears once it is on again.
        Assert.Equal((0, "[LumoOptionalProperty: Used=False, Value=0]"), (size.Value, size.ToString()));
        Assert.Throws<FieldAccessException>(size.ThrowExceptionIfDisabled);
        // Two properties that are off are equal whatever they hold, but one that is off differs
        // from one that is on with 0, although both read as 0.
        Assert.True(size.ValueIsEquals(new LumoOptionalFloatProperty()) && !size.ValueIsEquals(new LumoOptionalFloatProperty(0)));
        size.Used = true;
        Assert.Equal(2.5f, size.Value);
        Assert.True(size.ValueIsEquals(new LumoOptionalFloatProperty(2.5f)) && !size.ValueIsEquals(new LumoOptionalFloatProperty(2)));
        Assert.True(LumoOptionalProperty<float>.ValueIsEquals(null, null) && !LumoOptionalProperty<float>.ValueIsEquals(null, size));
        Assert.True(new LumoOptionalStringProperty(null!).ValueIsEquals(new LumoOptionalStringProperty(null!)));

        using var host = new HeadlessHost();
        var template = new SceneObject("Template").Add<Scaled>();
        var clone = SceneObject.Instantiate(template);
        (clone.Range.Value!.To, clone.Size.Value) = (9, 9);
        // Had the clone shared its property objects with the template, the 9s would show up here.
        Assert.Equal((2, 1), (template.Range.Value!.To, template.Size.Value));
    }

    private sealed class Scaled : Component
    {
        [Setting] public LumoOptionalFloatProperty Size { get; set; } = new(1);
        [Setting] public LumoOptionalIntRangeProperty Range { get; set; } = new(1, 2);
    }

    /// <summary>
    /// The constructor chosen decides which of the two values is in force.
    /// </summary>
    private sealed record Key : LumoAlternativeProperty<int, string>
    {
        public Key(int id) : base(id) { }
        public Key(string text) : base(text) { }
    }

    [Fact]
    public void Of_two_alternatives_only_the_one_in_force_can_be_read_written_and_compared()
    {
        var key = new Key("door") { First = 5 };
        // The text is in force, so the 5 given to First was dropped and First reads as 0.
        Assert.Equal((0, "door", "[LumoAlternativeProperty: FirstUsed=False, Second=door]"), (key.First, key.Second, key.ToString()));
        Assert.True(key.ValueIsEquals(new Key("door")) && !key.ValueIsEquals(new Key(0)));
        Assert.Throws<FieldAccessException>(() => key.ThrowExceptionIfUnused(first: true));
        (key.FirstUsed, key.First) = (true, 5);
        // FirstUsed had to be set before First, or the 5 would have been dropped again. Second now
        // reads as null.
        Assert.True(key.ValueIsEquals(new Key(5)) && key.Second is null);
    }

    [Fact]
    public void Small_steps_add_up_until_they_are_told()
    {
        var told = new List<float>();
        var size = new LumoDetectableFloatValue(1, -0.5f) { onValueChanged = told.Add };
        foreach (var value in new[] { 1.25f, 1.5f, 1.75f, 2 }) size.Value = value;
        // A negative threshold counts by its size, and the change must exceed it. From 1, the
        // steps to 1.25 and 1.5 are too small and 1.75 is told; 2 is then only 0.25 away from the
        // last told value.
        Assert.Equal([1.75f], told);
        var place = new LumoDetectableVector3Value(Vector3.Zero, 1) { Value = new Vector3(1, -1, 1) };
        // Components are compared one by one: each differs by exactly 1, which is not more than
        // the threshold, although the distance is about 1.73. Below, Y differs by 1.5.
        Assert.False(place.IsDifferent(place.Value, Vector3.Zero));
        Assert.True(place.IsDifferent(place.Value, new Vector3(1, 0.5f, 1)));
    }

    [Fact]
    public void Records_go_into_files_as_a_whole()
    {
        var folder = Directory.CreateTempSubdirectory("records-");
        var file = Path.Combine(folder.FullName, "new", "album.json");
        Assert.Null(LumoData.LoadFromJsonFile<List<string>>(file));
        // Saving creates the missing folder, and the next save replaces the old content
        // completely.
        Assert.True(LumoData.SaveToJsonFile(new List<string> { "one", "two" }, file, prettyPrint: true));
        Assert.True(LumoData.SaveToJsonFile(new List<string> { "three" }, file));
        // A type cannot be written.
        Assert.False(LumoData.SaveToJsonFile(new List<Type> { typeof(int) }, file));
        Assert.False(LumoData.SaveToJsonFile(null, file));
        // Both failed saves left the last good record untouched.
        Assert.Equal(["three"], LumoData.LoadFromJsonFile<List<string>>(file));
        // No temporary file may stay beside the record.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(file)!));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Look_ups_never_fail()
    {
        Dictionary<string, List<int>>? none = null;
        // Even a null dictionary can be asked; it gives null, as there is nowhere to add a list.
        Assert.Null(none.GetOrAddNewValue("a"));
        var lists = LumoData.CreateDictionary([[1, 2], [1, 3], new List<int> { 4 }], static l => $"{l[0]}");
        // Two lists share the key 1, and the first one is kept.
        Assert.Equal([1, 2], lists.GetValue("1"));
        Assert.Null(lists.GetValue("2"));
        Assert.Same(lists.GetOrAddNewValue("2"), lists.GetOrAddNewValue("2"));
        // The keys are 1, 4 and the 2 added by GetOrAddNewValue; GetValue had added nothing.
        Assert.Equal(3, lists.Count);
        Assert.Equal(0, LumoData.GetRandomItem<int>([]));
    }

    [Theory]
    [InlineData("Head_Hair, Head_Hat", true, 48)]
    [InlineData("head_hair", false, 0)]
    [InlineData("7", true, 7)]
    [InlineData(null, false, 0)]
    public void Texts_become_flags(string? text, bool isOne, int value)
    {
        // Names are case-sensitive and may be combined by commas; a number is taken as it is. On
        // failure the flags are 0.
        Assert.Equal(isOne, text.ToEnum(out LumoDressCoverLayer layer));
        Assert.Equal(value, (int)layer);
    }
}
