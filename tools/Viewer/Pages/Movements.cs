/*
 * A pop-up with three trials: dots that move by each ease, a mirroring pond seen through a camera,
 * and a photograph cut from that view. The recipe makes the flat parts and stores the two pictures
 * in Water and Photo. On the first frame the pond is built as a small scene of its own, whose
 * camera draws into a texture shown by Water. Shoot takes the photograph, and OnDestroyed removes
 * the pond.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Viewer;

/// <summary>Every ease beside the others, water that mirrors, and a camera that cuts out what it sees: a pop-up of the gallery.</summary>
internal sealed class Movements : LumoGenericPopupBase
{
    private const string Template = "Movements";
    private const int Columns = 12;

    /// <summary>
    /// Stands in the scene on its own and not below the pop-up, so it has to be destroyed
    /// separately.
    /// </summary>
    private SceneObject _pond = null!;

    [Setting] public TextureImage Water { get; set; } = null!;

    [Setting] public TextureImage Photo { get; set; } = null!;

    public static void Register() => Recipes.Register(Template, static () => Ui.Popup<Movements>(Template, 1000, 620, "", static (popup, panel) =>
    {
        var eases = Enum.GetValues<Ease>();
        // Twelve to a row, 54 apart: the ease with i = 13 stands at x -386 and y 0.
        for (var i = 0; i < eases.Length; i++) AddTrack(panel, eases[i], -440 + i % Columns * 54, 190 - i / Columns * 190);
        popup.Water = Ui.Place(panel, "Water", 335, 85, 250, 290).Add<TextureImage>();
        // Clear until the first photograph, so that no empty white picture shows.
        popup.Photo = Ui.Place(Ui.Card(panel, "card-mint", 290, -170, 160, 200).Object, "Photo", 0, 0, 130, 150).Add<TextureImage>(static p => p.Color = Color.Clear);
        Ui.Round(panel, "Shoot", "round-start", "camera", 420, -170, 96);
    }));

    public static void Show() => LumoMainController.ShowPopup(Template);

    /// <summary>A dot that runs up and down for ever, under the name of its ease.</summary>
    private static void AddTrack(SceneObject panel, Ease ease, float x, float y)
    {
        Ui.Picture(panel, "card-sky", x, y, 46, 160);
        Ui.Label(panel, $"{ease}", x, y - 88, 70, 16, 8.5f);
        Ui.Picture(panel, "round-pink", x, y, 26, 26).Object.Add<LumoTweenAnchoredPosition>(t =>
        {
            (t.tweenEaseType, t.tweenTime) = (ease, 1.2f);
            // The dot goes 45 up and down; with its own radius of 13 it stays within the track,
            // which reaches 80 both ways.
            t.positionRange = new LumoVector3Range(new Vector3(x, y - 45, 0), new Vector3(x, y + 45, 0));
        });
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _pond = new SceneObject("Pond");
        // Far below the rest of the world. The eye further down is placed in world coordinates, so
        // its heights have to change along with this one.
        _pond.Transform.Position = new Vector3(0, -500, 0);
        var water = new SceneObject("Surface", _pond);
        water.Transform.LocalScale = new Vector3(20);
        var shiny = new Material("Mirror") { Color = Color.Hex("#8CC4F0").WithAlpha(0.35f) };
        shiny.SetTexture(Mirror.ReflectionTexture, null);
        water.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Ground, [shiny]));
        water.Add<Mirror>(static m => (m.m_TextureSize, m.m_ClipPlaneOffset) = (512, 0.005f));
        var topper = SceneObject.Instantiate(Resources.Load<SceneObject>("top/decoration_topper_004")!, _pond);
        topper.Add<LumoTransformRotate>(static r => r.speed = 40);
        // Made to stand on a cake, it is small and high up.
        var box = topper.GetInChildren<MeshRenderer>()!.WorldBounds;
        // The box is measured before scaling, so dividing by its height makes the topper 1.3 high:
        // one of 0.1 grows 13 times.
        topper.Transform.LocalScale = new Vector3(1.3f / box.Size.Y);
        // Puts the foot on the water. If the box begins 0.2 above the pond and the scale is 13,
        // the topper has to go down by 2.6.
        topper.Transform.LocalPosition = new Vector3(0, (_pond.Transform.Position.Y - box.Min.Y) * topper.Transform.LocalScale.Y, 0);
        var eye = new SceneObject("Eye", _pond);
        // The eye is 1.6 above the water and 5 in front, and looks at a point 0.2 above the
        // surface.
        eye.Transform.LookFrom(new Vector3(0, -498.4f, 5), new Vector3(0, -499.8f, 0));
        // The texture is twice the size of Water, 250 by 290, so the proportions agree and the
        // picture stays sharp.
        var camera = eye.Add<Camera>(static c => (c.FieldOfView, c.Target) = (36, new Texture(500, 580) { IsTarget = true, IsSmooth = true }));
        Water.Source = camera.Target;
        // Joined here and not in the recipe, because the camera and the water exist only now.
        m_ScaleParent.FindBelow("Shoot")!.Get<LumoUINormalButton>()!.OnClickEvent += _ => Shoot(camera, water);
    }

    private void Shoot(Camera camera, SceneObject water)
    {
        // The water is hidden while the picture is taken, so that the topper is cut out without
        // it, and has to come back afterwards.
        water.SetActive(false);
        // The cut is 260 by 300, twice the size of Photo, so nothing is stretched.
        Photo.Source = LumoShot.CaptureScreen(new Vector4(120, 230, 260, 300), camera, fixAlpha: true);
        Photo.Color = Color.White;
        water.SetActive(true);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        SceneObject.Destroy(_pond);
    }
}
