/*
 * Closes LumoOptionalProperty over concrete types, so that settings can hold numbers, text,
 * vectors, sprites, languages and ranges. The records add only constructors and two conversions;
 * the switch, the stored value and the comparison live in the base. Built without arguments a
 * property is off and reads as its type's default, while the constructors that take arguments
 * switch it on at once.
 */
using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Content;

public sealed record LumoOptionalIntProperty : LumoOptionalProperty<int>
{
    public LumoOptionalIntProperty() { }
    /// <summary>
    /// Zero switches it on too: new(0) and new() both read 0, but only the first has Used set, so
    /// ValueIsEquals tells them apart.
    /// </summary>
    public LumoOptionalIntProperty(int value) : base(value) { }
}

public sealed record LumoOptionalFloatProperty : LumoOptionalProperty<float>
{
    public LumoOptionalFloatProperty() { }
    public LumoOptionalFloatProperty(float value) : base(value) { }

    /// <summary>
    /// Assigning a plain number replaces the whole property with one that is on, even for 0;
    /// writing 4 to the Value of one that is off would be ignored.
    /// </summary>
    public static implicit operator LumoOptionalFloatProperty(float value) => new(value);
}

public sealed record LumoOptionalStringProperty : LumoOptionalProperty<string>
{
    public LumoOptionalStringProperty() { }
    public LumoOptionalStringProperty(string value) : base(value) { }
}

public sealed record LumoOptionalVector2Property : LumoOptionalProperty<Vector2>
{
    public LumoOptionalVector2Property() { }
    public LumoOptionalVector2Property(Vector2 value) : base(value) { }
}

public sealed record LumoOptionalVector3Property : LumoOptionalProperty<Vector3>
{
    public LumoOptionalVector3Property() { }
    public LumoOptionalVector3Property(Vector3 value) : base(value) { }
}

public sealed record LumoOptionalSpriteProperty : LumoOptionalProperty<Sprite>
{
    public LumoOptionalSpriteProperty() { }
    public LumoOptionalSpriteProperty(Sprite value) : base(value) { }

    /// <summary>None means that it is off.</summary>
    public static implicit operator LumoOptionalSpriteProperty(Sprite? sprite) => sprite is null ? new() : new(sprite);
}

/// <summary>One bit for each object layer.</summary>
public sealed record LumoOptionalLayerMaskProperty : LumoOptionalProperty<int>
{
    public LumoOptionalLayerMaskProperty() { }
    /// <summary>
    /// Bits add up: a mask of 5 is 1 + 4 and so names layers 0 and 2.
    /// </summary>
    public LumoOptionalLayerMaskProperty(int mask) : base(mask) { }
}

/// <summary>Left, bottom, width, height.</summary>
public sealed record LumoOptionalRectProperty : LumoOptionalProperty<Vector4>
{
    public LumoOptionalRectProperty() { }
    public LumoOptionalRectProperty(Vector4 value) : base(value) { }
}

public sealed record LumoOptionalLanguage : LumoOptionalProperty<LumoLanguage>
{
    public LumoOptionalLanguage() { }
    public LumoOptionalLanguage(LumoLanguage value) : base(value) { }
}

/// <summary>
/// A range is a reference type, so Value is null while this is off, not a range from 0 to 0; test
/// it before reading From or To.
/// </summary>
public sealed record LumoOptionalIntRangeProperty : LumoOptionalProperty<LumoIntRange>
{
    public LumoOptionalIntRangeProperty() { }
    public LumoOptionalIntRangeProperty(LumoIntRange value) : base(value) { }
    public LumoOptionalIntRangeProperty(int from, int to) : base(new LumoIntRange(from, to)) { }
}

public sealed record LumoOptionalFloatRangeProperty : LumoOptionalProperty<LumoFloatRange>
{
    public LumoOptionalFloatRangeProperty() { }
    public LumoOptionalFloatRangeProperty(LumoFloatRange value) : base(value) { }
    /// <summary>
    /// Wraps a new range with the ends as given, unsorted. Ranges are records, so two properties
    /// built apart from 2 and 5 still count as equal.
    /// </summary>
    public LumoOptionalFloatRangeProperty(float from, float to) : base(new LumoFloatRange(from, to)) { }
}

public sealed record LumoOptionalVector3RangeProperty : LumoOptionalProperty<LumoVector3Range>
{
    public LumoOptionalVector3RangeProperty() { }
    public LumoOptionalVector3RangeProperty(LumoVector3Range value) : base(value) { }
    public LumoOptionalVector3RangeProperty(Vector3 from, Vector3 to) : base(new LumoVector3Range(from, to)) { }
}

public sealed record LumoOptionalColorRangeProperty : LumoOptionalProperty<LumoColorRange>
{
    public LumoOptionalColorRangeProperty() { }
    public LumoOptionalColorRangeProperty(LumoColorRange value) : base(value) { }
    public LumoOptionalColorRangeProperty(Color from, Color to) : base(new LumoColorRange(from, to)) { }
}
