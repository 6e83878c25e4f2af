using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>A picture in a frame that fits it.</summary>
public sealed class CardMakerBgItem : Component
{
    private const float Width = 500, Height = 400, Border = 20;

    [Setting] public SceneObject m_BgRectTransfrom = null!;
    [Setting] public TextureImage rawImage = null!;

    public void SuitSize()
    {
        rawImage.SetNativeSize();
        var size = rawImage.Source!.Size;
        var scale = size.X > size.Y ? Width / size.X : Height / size.Y;
        rawImage.Transform.LocalScale = new Vector3(scale);
        m_BgRectTransfrom.Rect!.Size = size * scale + new Vector2(Border);
    }
}
