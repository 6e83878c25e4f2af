using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Beauty;

/// <summary>The make-up room: two beds, each before a lamp of paper.</summary>
internal static class MakeupScene
{
    public static void Make()
    {
        var root = new SceneObject(nameof(LumoSceneID.MakeUp));
        var canvas = Ui.Canvas(root);
        var faces = Ui.Group(canvas, "Who");
        // Above the heads of those who lie there.
        var girl = BeautyTemplates.MakeTab(faces, "girl", -262, isFront: false, 118, 132);
        var boy = BeautyTemplates.MakeTab(faces, "boy", 262, isFront: false, 118, 132);
        var panels = Ui.Group(canvas, "Panel");
        // Above the hand of who waves: on a narrow screen that is close to the edge.
        var tip = TaskTipControl.Create(Ui.Place(canvas, "Wish corner", 0, -240, 10, 10).Pin(0, 1), default, isLeftOfPerson: true);
        Ui.Round(canvas, "", "round-sky", "back", 74, -74, 96).WithId(LumoUIButtonID.Common_Back).Object.Pin(0, 1);
        var hair = MakeupTemplates.MakeSparkles("Hair sparkles", new Vector2(0.185f, 0.205f));
        hair.Transform.SetParent(root.Transform);
        hair.Get<ParticleSystem>()!.PlaysOnActivation = false;

        var room = Rooms.Add("makeup", "main", out var eye);
        // Tall hair has room above, and beside the back button.
        eye.WidensWhenNarrow = true;
        var people = root.Add<MakeupRoleControl>(r => (r._girlRoot, r._boyRoot) = (room.FindBelow("bride")!, room.FindBelow("groom")!));
        var cameras = root.Add<MakeupCameraControl>(c => (c._cameraOriginPos, c._girlCameraPos, c._boyCameraPos) =
            (View("main"), Near("bride"), Near("groom")));
        var effects = root.Add<MakeupEffectControl>(e => e._hairParticle = hair.Get<ParticleSystem>()!);
        var touch = root.Add<RoleTouch>();
        root.Add<GameMakeupSceneManager>(m =>
        {
            (m._makeupRoleControl, m._makeupCameraControl, m._makeupEffectControl, m._roleTouch) = (people, cameras, effects, touch);
            (m._uiRoot, m._girlButton, m._boyButton, m._taskTip) = (panels, girl, boy, tip);
        });

        VirtualCamera View(string name) => room.FindBelow($"camera {name}")!.Get<VirtualCamera>()!;

        // What a narrow screen shows more is all above the head: below lies the blanket, which would hide their arms.
        VirtualCamera Near(string name)
        {
            var view = View(name);
            var up = MathF.Atan(eye.HalfHeightThrough(view.FieldOfView)) - view.FieldOfView / 2 * Angles.ToRadians;
            view.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, up);
            return view;
        }
    }
}
