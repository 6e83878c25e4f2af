using Engine;
using Game.Jobs;

namespace Game.Wedding;

/// <summary>What one visit of the wedding chooses and makes. All its views share it, also those of the games beside it.</summary>
public sealed class WeddingSceneData
{
    /// <summary>Chosen by the player, like the next two.</summary>
    public WeddingStepType stepType;

    /// <summary>The group of dancers, from 1.</summary>
    public int dancerIndex;

    /// <summary>The moves, in the order of the dance.</summary>
    public List<ContestStepData> danceStepList = [];

    /// <summary>The job's, or one by chance when nobody has designed it.</summary>
    public CakeData? cake;

    /// <summary>Tells of the photographs that were taken without the player.</summary>
    public WeddingShootSaveData? shootData;

    /// <summary>The card that is being filled, and who fills it.</summary>
    public CardMakerItem? cardItem;
    public CardEditManager? cardEditManager;

    /// <summary>Photographs that the card's editor offers.</summary>
    public CardEditTextureData? TextureData = new();

    /// <summary>Every photograph of this visit, for tidying up.</summary>
    public List<Texture>? textureList = [];

    /// <summary>One of them, if there is one.</summary>
    public Texture? kiss;

    /// <summary>Those of them on which somebody's face is hardly to be seen.</summary>
    public readonly HashSet<Texture?> turnedAway = [];

    /// <summary>The kiss and the couple from near, which follows it, come first: they lie on the card of whoever taps one after the other.</summary>
    public List<Texture> ForCard
    {
        get
        {
            var all = textureList ?? [];
            var leads = all.SkipWhile(p => p != kiss).Take(2).ToList();
            return [.. leads, .. all.Except(leads)];
        }
    }

    public void SetStepData(List<ContestStepData> list) => danceStepList = list;

    public void AddShootTexture(Texture texture)
    {
        (TextureData ??= new CardEditTextureData()).AddTexture(texture);
        (textureList ??= []).Add(texture);
    }

    /// <summary>Frees all photographs.</summary>
    public void CleanTexture()
    {
        textureList?.ForEach(static t => t.Release());
        textureList = null;
    }

    /// <summary>The address of a photograph's file.</summary>
    public static string GetLoadPath(string fileName) => WeddingFiles.AddressOf(WeddingFiles.Photographs, fileName);

    /// <summary>The address of a finished card's file.</summary>
    public static string GetCardPath(string fileName) => WeddingFiles.AddressOf(WeddingFiles.Cards, fileName);
}
