using Engine;
using Game.Jobs;
using Game.Wedding;
using Zelvora.Contexts;

namespace Game.Tests;

public sealed class WeddingChoiceTests
{
    /// <summary>An entry alone makes a choice; without what belongs to it, the wedding would fail much later.</summary>
    [Fact]
    public void Everything_that_belongs_to_a_choice_is_there()
    {
        using var player = PlayedDaysTests.Open();
        var missing = new List<string>();
        void Need<T>(string path) where T : class
        {
            if (!Resources.Exists<T>(path)) missing.Add(path);
        }
        foreach (var offer in WeddingChoices.Cards.Concat(WeddingChoices.Bands).Concat(WeddingChoices.CakeShops))
        {
            Need<Sprite>(offer.Picture);
            Need<Sprite>(offer.WishPicture);
        }
        foreach (var venue in WeddingChoices.Venues)
        {
            Need<Texture>(venue.Picture);
            Need<Sprite>(venue.WishPicture);
            foreach (var part in new[] { "stage", "viewer", "dance", "party" }) Need<SceneObject>($"stage/{part}_{venue.Number:D3}");
        }
        foreach (var band in WeddingChoices.Bands)
            foreach (var sound in new[] { band.CountedIn(3).Path, band.CountedIn(4).Path, band.Preview }) Need<AudioClip>(SoundMapping.GetSoundClipPathForEventType(sound));
        Assert.Empty(missing);
        Assert.Equal(WeddingChoices.Cards.Count, CardLayout.ReadAll().Count);
    }
}
