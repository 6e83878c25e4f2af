using Engine;

namespace Zelvora.Scenes;

/// <summary>A picture over the whole screen and everything on it, kept across scenes until whoever made it disposes of it.</summary>
internal sealed class ScreenCover : IDisposable
{
    private readonly TextureImage _picture;

    public ScreenCover(Texture texture)
    {
        var canvas = new SceneObject(nameof(ScreenCover)).KeepAcrossScenes();
        canvas.Add<Canvas>(static c => c.Order = int.MaxValue);
        var picture = new SceneObject("Picture", canvas);
        InterfaceRect.For(picture).Fill();
        _picture = picture.Add<TextureImage>(p => (p.Source, p.CatchesTouches) = (texture, false));
    }

    public Color Color { set => _picture.Color = value; }

    public void Dispose()
    {
        if (Alive(_picture)) SceneObject.Destroy(_picture.Object.Parent);
    }
}
