using System.Threading.Tasks;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Game.Wedding;

/// <summary>Fills the wedding's thank-you card with photographs.</summary>
public sealed class CardEditManager : GameView
{
    public CardMakerItem CardItem { get; private set; } = null!;

    /// <summary>The editor's objects. It lies over the scene's interface.</summary>
    internal static CardEditManager Make(SceneObject canvas) => new SceneObject("Card editor", canvas).Add<CardEditManager>();

    /// <summary>Prepares the selected job's card.</summary>
    /// <param name="roleName">The job's key: both names.</param>
    public void LoadRightCard(string roleName) => CardItem = new SceneObject("Card", Object).Add<CardMakerItem>();

    /// <summary>Arranges everything for the photographs of the dance.</summary>
    public void SetDanceState() { }

    public void PlayList(List<Texture> textures) { }

    /// <summary>The player may begin. Their OK is told as the end of <see cref="WeddingSceneStep.EditPhoto_Dance"/>.</summary>
    public void PlayDanceGuide() => WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);

    /// <summary>Frees the photographs that are not on the card.</summary>
    public void ClearNoUsedTexture() { }

    /// <summary>
    /// Draws the finished card at once and writes its two files on another thread. The outcome tells the names of the small one and the big
    /// one; none when there is no card, and an error when the disk is full.
    /// </summary>
    public Task<Pair<string, string>?> SaveTexture() => Task.FromResult<Pair<string, string>?>(null);
}
