/*
 * Checks which sound a button click gets when the list CustomSoundMapping is good, holds null for
 * the click, breaks off or is null as a whole. A broken or null list gives way to SoundMapping,
 * while a null entry gets general_button.
 */
using System.Text;
using Engine;
using Zelvora.Contexts;

namespace Zelvora.Tests;

public sealed class SoundMappingTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    /// <summary>Every button asks for its sound before it does anything.</summary>
    [Theory]
    [InlineData("""{"GeneralButtonClick": ["own"]}""", "own")]
    [InlineData("""{"GeneralButtonClick": null}""", "general_button")]
    [InlineData("""{"GeneralButtonClick": """, "framework's")]
    [InlineData("null", "framework's")]
    public void A_click_has_a_sound_whatever_the_list_of_names_says(string list, string expected)
    {
        Register("CustomSoundMapping", list);
        Register("SoundMapping", """{"GeneralButtonClick": ["framework's"]}""");
        Assert.Equal([expected], SoundMapping.Map.GeneralButtonClick);
    }

    /// <summary>
    /// The text becomes a resource only when the recipe is taken.
    /// </summary>
    private static void Register(string name, string text) => Recipes.Register(name, () => new TextResource(Encoding.UTF8.GetBytes(text)));
}
