using System.Collections;
using System.Numerics;
using Engine;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Takes the photographs that the player didn't take, and the couple's portraits.</summary>
public sealed class WeddingScreenShoot : GameView
{
    [Setting] public WeddingCameraControl m_CameraControl = null!;
    [Setting] public WeddingRoleControl m_RoleControl = null!;

    /// <summary>The camera that is copied for the photographs.</summary>
    [Setting] public Camera m_Camera = null!;

    /// <summary>The portraits. At the wedding's end the result takes them over.</summary>
    public Texture? m_GirlTexture { get; private set; }

    public Texture? m_BoyTexture { get; private set; }

    /// <param name="width">With the height, the photographs' proportions.</param>
    /// <param name="count">How many to take.</param>
    public void SetShootSize(float width, float height, int count) { }

    /// <summary>A routine: everything is taken behind a curtain.</summary>
    /// <param name="cardIndex">Of the thank-you card.</param>
    public IEnumerator Play(int cardIndex)
    {
        m_RoleControl.UpdateMainPalace();
        m_RoleControl.Girl?.Object.SetActive(true);
        m_RoleControl.Boy?.Object.SetActive(true);
        m_RoleControl.Stop();
        yield return EndOfFrame.Wait;
        (m_GirlTexture, m_BoyTexture) = (TakeHead(m_RoleControl.Girl), TakeHead(m_RoleControl.Boy));
    }

    /// <summary>Frees portraits that no result has taken over.</summary>
    public void ClearAssets()
    {
        m_GirlTexture?.Release();
        m_BoyTexture?.Release();
        (m_GirlTexture, m_BoyTexture) = (null, null);
    }

    private static Texture? TakeHead(LumoRoleEntity? person)
    {
        if (person is null) return null;
        var head = person.Body.GetBone(LumoRoleBoneID.Head)!;
        var picture = new Texture(256, 256) { IsTarget = true, IsSmooth = true };
        var camera = new SceneObject("Photo camera").Add<Camera>(static c => (c.Enabled, c.FieldOfView) = (false, 24));
        camera.Transform.LookFrom(head.Position + head.Forward * 1.25f + new Vector3(0, 0.11f, 0), head.Position + new Vector3(0, 0.09f, 0));
        camera.Target = picture;
        camera.Render();
        SceneObject.Destroy(camera.Object);
        return picture;
    }
}
