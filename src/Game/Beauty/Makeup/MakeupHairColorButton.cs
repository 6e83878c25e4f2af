/*
 * Makes the button for one hair colour, deriving its name and picture from the index, which
 * InitInfo passes to the shared Init.
 */
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>A hair colour of <see cref="Stage.HairColorData"/>. No list offers them yet.</summary>
public sealed class MakeupHairColorButton : MakeupPickButton<MakeupHairColorButton>
{
    public const string TemplatePath = "templates/Makeup_Item_HairColor";

    /// <summary>From 1.</summary>
    public int ColorIndex { get; private set; }

    /// <summary>
    /// The same for every colour: the signal says only that hair was picked, and ColorIndex tells
    /// which.
    /// </summary>
    protected override MakeupRoleItemData Picked => new(GameMakeupCategory.Hair, 0);

    public static MakeupHairColorButton Create(int index, SceneObject parent)
    {
        var button = LumoLoad.Instantiate<MakeupHairColorButton>(TemplatePath, parent)!;
        button.InitInfo(index);
        return button;
    }

    public void InitInfo(int index)
    {
        ColorIndex = index;
        Init($"haircolor_{index}", $"Sprite/haircolor/hair_color_{index.Padded(3)}");
    }
}
