using System.Collections;
using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>Lets a photograph that was just taken pop up and drop away.</summary>
public sealed class CardEditShootShow : Component
{
    /// <summary>Of the shown photograph, in layout units.</summary>
    private const float Height = 450;

    private const float Border = 20;

    /// <summary>Of a card's place, as a card beside a shutter shows it.</summary>
    private const float SmallCard = 0.2f;

    [Setting] public SceneObject m_ScaleParent = null!;
    [Setting] public TextureImage m_ShowImage = null!;
    [Setting] public Image m_Bg = null!;

    public IEnumerator Play(Texture texture)
    {
        m_ShowImage.Source = texture;
        m_ShowImage.SetNativeSize();
        m_Bg.Rect.Size = texture.Size + new Vector2(Border);
        yield return EndOfFrame.Wait;
        yield return PopUp(m_ScaleParent, Height / texture.Height);
        yield return new WaitSeconds(0.4);
        Tweens.MoveLocalY(m_ScaleParent, -800, 0.5);
        yield return new WaitSeconds(0.5);
    }

    /// <summary>A routine: the photograph springs up in the middle, then flies into a place of a card, which shows it from then on.</summary>
    /// <param name="carrier">Moves <paramref name="picture"/>.</param>
    internal static IEnumerator FlyTo(CardMakerItem card, int place, Texture photograph, SceneObject carrier, TextureImage picture)
    {
        picture.Source = photograph;
        picture.SetNativeSize();
        yield return EndOfFrame.Wait;
        yield return PopUp(carrier, Height / photograph.Height);
        yield return new WaitSeconds(0.1);
        Tweens.Move(carrier, card.GetImage(place)!.Transform.Position, 0.4);
        Tweens.Scale(carrier, new Vector3(card.SizeList[place].Y / photograph.Height * SmallCard), 0.4);
        yield return new WaitSeconds(0.45);
        carrier.SetActive(false);
    }

    /// <summary>Springs up in the middle.</summary>
    internal static IEnumerator PopUp(SceneObject photograph, float scale)
    {
        photograph.SetActive(true);
        photograph.Transform.LocalPosition = Vector3.Zero;
        photograph.Transform.LocalScale = new Vector3(0.8f * scale);
        Tweens.Scale(photograph, new Vector3(scale), 0.3).With(Ease.InOutBack);
        yield return new WaitSeconds(0.3);
    }
}
