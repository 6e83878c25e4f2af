using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>Thank-you cards by themselves.</summary>
public sealed class CardTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public void Dispose() => _player.Dispose();

    private static Texture Photograph() => new(40, 30);

    [Theory]
    [InlineData(1, "Mia-Leo", "Mia & Leo|1.2.26")]
    [InlineData(2, "Mia-Leo", "Mia & Leo  1.2.26")]
    [InlineData(8, "Mia-Leo", "Mia & Leo  1.2.26")]
    [InlineData(4, "Mia-Leo", "Mia|Leo|1.2.26")]
    [InlineData(4, "Mia-Leo-Tom", "Mia|Leo-Tom|1.2.26")]
    [InlineData(4, "Mia", "Best|Forever|1.2.26")]
    public void A_card_is_signed_as_its_design_wants(int design, string names, string lines)
    {
        var card = CardMakerItem.Create(design, null);
        card.SetSingature(names, "1.2.26");
        Assert.Equal(lines, string.Join('|', card.m_SignatureList.Select(static text => text.Content)));
    }

    [Theory]
    [InlineData(LumoLanguage.English, "12.24.2026")]
    [InlineData(LumoLanguage.German, "24.12.2026")]
    [InlineData(LumoLanguage.Japanese, "2026/12/24")]
    public void The_date_is_written_as_the_players_language_does(LumoLanguage language, string date)
    {
        LumoLanguageSetting.SetLanguage(language);
        Assert.Equal(date, CardLayout.DateOf(new DateTime(2026, 12, 24, 12, 0, 0)));
    }

    [Fact]
    public void Every_job_has_a_card()
    {
        var last = WeddingChoices.Cards.Count;
        Assert.Equal([1, last, last], new[] { 0, last, last + 1 }.Select(CardLayout.NumberOf));
    }

    [Fact]
    public void Shots_fill_the_card_and_then_replace_each_other()
    {
        var card = CardMakerItem.Create(1, null);
        var places = Enumerable.Range(0, 6).Select(_ =>
        {
            var place = card.GetShootIndex();
            card.SetSprite(place, Photograph());
            return place;
        });
        Assert.Equal([0, 1, 2, 0, 1, 2], places);
        card.DeleteTexture(1);
        Assert.Equal((1, false, true), (card.GetNeedCount(), card.GetTextureEnable(1), card.GetTextureEnable(2)));
    }

    [Fact]
    public void A_wide_place_cuts_feet_rather_than_heads()
    {
        var card = CardMakerItem.Create(1, null);
        card.SetSprite(1, new Texture(40, 40));
        var part = card.m_RawImageArray[1].Part;
        Assert.InRange(part.W, 0.3f, 0.9f);
        Assert.InRange(1 - part.Y - part.W, 0, part.Y / 4);
    }

    [Fact]
    public void Photographs_of_a_card_are_files_until_the_wedding_has_been_shown()
    {
        var card = CardMakerItem.Create(1, null);
        card.SetSprite(0, Photograph());
        card.SetSprite(2, Photograph());
        card.SaveTexture();
        FileWork.WaitForAll();
        var files = card.m_SaveData.list.ConvertAll(static p => WeddingFiles.PathOf(WeddingFiles.Photographs, p.path));
        Assert.Equal([0, 2], card.m_SaveData.list.Select(static p => p.index));
        Assert.All(files, static file => Assert.True(File.Exists(file)));

        var other = CardMakerItem.Create(1, null);
        other.StartRoutine(other.LoadTexture(card.m_SaveData));
        _player.Frames(20);
        Assert.Equal([true, false, true], Enumerable.Range(0, 3).Select(other.GetTextureEnable));

        // Each in the place of its number, and a lost one leaves its place empty.
        var third = CardMakerItem.Create(1, null);
        var names = card.m_SaveData.list.ConvertAll(static p => p.path);
        third.StartRoutine(third.LoadTexture(new WeddingShootSaveData { m_ScreenShootList = ["lost.jpg", names[0], names[1], names[0]] }));
        _player.Frames(30);
        Assert.Equal([false, true, true], Enumerable.Range(0, 3).Select(third.GetTextureEnable));

        card.m_SaveData.CLearFile();
        card.m_SaveData.CLearFile();
        FileWork.WaitForAll();
        Assert.DoesNotContain(files, File.Exists);
    }

    [Theory]
    [InlineData(1920, 1080, 400, 300, 600, "1066x600: 133 0 800 600")]
    [InlineData(1920, 1080, 300, 400, 600, "1066x600: 308 0 450 600")]
    [InlineData(1920, 1080, 800, 300, 600, "1920x1080: 240 270 1440 540")]
    [InlineData(2048, 1536, 400, 300, 400, "533x400: 0 0 533 400")]
    public void A_photograph_is_the_middle_of_the_screen(int width, int height, int x, int y, int most, string expected)
    {
        var (whole, part) = CardMakerShoot.GetPart(new Vector2(width, height), new Vector2(x, y), most);
        Assert.Equal(expected, $"{whole.X}x{whole.Y}: {part.X} {part.Y} {part.Z} {part.W}");
    }

    /// <summary>Once, and it is there after the program has ended at any moment.</summary>
    [Fact]
    public void The_album_keeps_a_card_over_a_restart()
    {
        using var game = new RunningGame();
        var result = new WeddingResultData { cardSmallPath = "1.png", cardBigPath = "2_card.png" };
        The<GameSaveModule>().KeepCard(new WeddingResultData());
        The<GameSaveModule>().KeepCard(result);
        The<GameSaveModule>().KeepCard(result);
        game.Restart(properly: false);
        var card = Assert.Single(The<GameSaveModule>().CardData.cardDataList);
        Assert.Equal(("1.png", "2_card.png"), (card.path, card.cardPath));
    }
}
