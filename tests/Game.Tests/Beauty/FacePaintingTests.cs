using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>With the heads, pictures and colours that the game ships.</summary>
public sealed class FacePaintingTests : IDisposable
{
    /// <summary>Where the lips lie on the head's texture, as a pixel of 512.</summary>
    private static readonly Vector2 Lips = new(243, 217);

    private readonly RunningGame _game = new();
    private readonly Camera _camera = new SceneObject("Camera") { Tag = Camera.MainTag }.Add<Camera>(static c => c.FieldOfView = 26);

    public void Dispose() => _game.Dispose();

    private LumoRoleEntity Invite(string role)
    {
        var person = The<LumoRoleControl>().CreateTempRole(role, role, null)!;
        _game.Player.Frames(2);
        return person;
    }

    private void LookAt(LumoRoleEntity person, float distance)
    {
        var head = person.Body.GetBone(LumoRoleBoneID.Head)!.Position + new Vector3(0, 0.04f, 0);
        _camera.Transform.LookFrom(head + new Vector3(0, 0, distance), head);
    }

    private static Color LipColor(LumoRoleEntity person)
    {
        var texture = person.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.GetTexture("_LayerTex1")!;
        return Color.FromBytes(LumoTexture.PixelsOf(texture)[(int)Lips.Y * texture.Width + (int)Lips.X]);
    }

    private sealed class Lipsticks : ILumoMakeupData
    {
        private static readonly LumoMakeupCategoryData Lipstick = new()
        {
            Category = LumoMakeupCategory.Lipstick, PaintLayer = LumoMakeupPaintLayer.Head_Layer1,
            PaintData = new LumoMakeupCategoryPaintData_PaintTexture { paintBrushPath = "brush/brush" },
        };

        public IReadOnlyList<LumoMakeupCategoryData> GetCategoryList() => [Lipstick];
        public LumoMakeupCategoryData? GetCategoryData(LumoMakeupCategory category) => Lipstick;
        public IReadOnlyList<LumoMakeupItemData> GetItemList(LumoMakeupCategory category) => [.. Enumerable.Range(1, 9).Select(static i =>
            new LumoMakeupItemData { Category = LumoMakeupCategory.Lipstick, m_Index = i, m_TexturePath = $"texture/lipstick/lipstick_{i:000}" })];
        public string GetMaterialProperty(LumoMakeupPaintLayer layer) => "_LayerTex1";
    }

    [Fact]
    public void A_finger_paints_lips_wherever_the_head_is_and_whoever_looks_from_afar_has_the_larger_brush()
    {
        var person = Invite("Girl");
        person.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.SetTexture("_LayerTex1", new Texture(512, 512));
        LumoRoot.BindValue<ILumoMakeupData>(new Lipsticks());
        LumoMainController.Instance.AddModule<LumoMakeupSceneModule, LumoMakeupSceneModule>();
        var control = new SceneObject("Control").Add<LumoMakeupControl>();
        var head = person.Body.GetRenderer(LumoRoleRendererID.Head)!.Object;
        head.SetActive(false);
        control.Init(person.Body);
        head.SetActive(true);
        var executor = control.ControlExecutorDic[LumoMakeupPaintLayer.Head_Layer1];
        var data = new Lipsticks();
        control.SetCategoryData(data.GetCategoryList()[0]);
        control.SetItemData(data.GetItemList(LumoMakeupCategory.Lipstick)[2]);
        var heard = "";
        control.OnPaintCallback = name => heard = name;

        person.Body.GetBone(LumoRoleBoneID.Head)!.LocalRotation *= Quaternion.CreateFromYawPitchRoll(0.3f, 0.1f, 0);
        LookAt(person, 1);
        var lips = FindOnScreen(person);
        The<LumoMakeupPaintSignal>().Dispatch(lips, LumoMakeupCategory.Lipstick);
        The<LumoMakeupPaintEndSignal>().Dispatch(LumoMakeupCategory.Lipstick);
        var near = executor.PaintKit!.CurrentBrush!.Size;
        Assert.Equal("Lipstick_3", heard);
        Assert.True(LipColor(person).A > 0.5f);

        The<MakeupClearSignal>().Dispatch(LumoMakeupCategory.Lipstick);
        Assert.Equal(0, LipColor(person).A);

        var taken = 0L;
        for (var stroke = 0; stroke < 3; stroke++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = -30; i < 30; i++) control.OnPaint(lips + new Vector2(i, 0), LumoMakeupCategory.Lipstick);
            control.OnPaintEnd(LumoMakeupCategory.Lipstick);
            taken = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, taken);

        LookAt(person, 2);
        control.OnPaint(FindOnScreen(person));
        Assert.Equal(2, executor.PaintKit.CurrentBrush.Size.X / near.X, 0.3f);

        control.Clear();
        Assert.Empty(control.ControlExecutorDic);
        LumoMainController.Instance.RemoveModule<LumoMakeupSceneModule>();
        LumoRoot.Unbind<ILumoMakeupData>();
    }

    /// <summary>The pixel of the screen under which the lips are now.</summary>
    private Vector2 FindOnScreen(LumoRoleEntity person)
    {
        var head = person.Body.GetRenderer(LumoRoleRendererID.Head)!;
        var points = head.Bake().Points;
        var texture = head.Mesh!.TexturePoints!;
        var nearest = Enumerable.Range(0, points.Length).MinBy(i => Vector2.Distance(texture[i] * 512, Lips) - points[i].Z);
        var seen = _camera.WorldToScreen(head.Transform.ToWorld(points[nearest]));
        return new Vector2(seen.X, seen.Y);
    }

    [Theory]
    [InlineData("Boy", 3, true)]
    [InlineData("Boy", 0, false)]
    [InlineData("Girl", 3, false)]
    public void Beards_grow_on_grooms_only(string role, int beard, bool hasBeard)
    {
        var (unit, person) = (new MakeupRoleUnit(), Invite(role));
        unit.SetRole(person, null);
        unit.SetRoleItem(new(GameMakeupCategory.Beard, 1));
        unit.SetRoleItem(new(GameMakeupCategory.Beard, beard));
        Assert.Equal(hasBeard, person.Dress.ItemIsDressed($"boy_beards_{beard:000}"));
        Assert.Equal(hasBeard ? 1 : 0, person.Dress.GetDressIdsByCategory("beards").Count);
    }

    [Fact]
    public void Whiskers_lie_on_the_form_of_the_face()
    {
        var (unit, person) = (new MakeupRoleUnit(), Invite("Boy"));
        unit.SetRole(person, null);
        person.Body.GetRenderer(LumoRoleRendererID.Head)!.SetShape(4, 100);
        unit.SetRoleItem(new(GameMakeupCategory.Beard, 1));
        unit.SetRoleItem(new(GameMakeupCategory.Moustache, 1));
        var whiskers = person.Dress.GetAllDressItems().Where(static set => set.ItemHolder.Category?.id is "beards" or "moustache").SelectMany(static set => set.ItemRenderers);
        Assert.Equal([100, 100], whiskers.Select(static r => r.GetShape(4)));
    }

    [Theory]
    [InlineData("Boy", false)]
    [InlineData("Girl", true)]
    public void Only_brides_wear_the_coloured_lashes_of_their_record(string role, bool areColored)
    {
        var (unit, person) = (new MakeupRoleUnit(), Invite(role));
        var lashes = person.Body.GetRenderer(LumoRoleRendererID.Eyelash)!.Material!;
        var own = lashes.GetTexture(Material.MainTexture);
        unit.SetRole(person, null);
        unit.SetRoleItem(new(GameMakeupCategory.Eyelash, 7));
        Assert.Equal(areColored, lashes.GetTexture(Material.MainTexture) != own);
    }

    [Fact]
    public void The_bushy_brow_has_a_form_of_its_own()
    {
        var (unit, person) = (new MakeupRoleUnit(), Invite("Boy"));
        unit.SetRole(person, null);
        Mesh? Wear(int brow)
        {
            unit.SetRoleItem(new(GameMakeupCategory.Eyebrow, brow));
            return person.Body.GetRenderer(LumoRoleRendererID.EyeBrow)!.Mesh;
        }
        var plain = Wear(4);
        Assert.NotSame(plain, Wear(9));
        Assert.Same(plain, Wear(1));
    }

    [Fact]
    public void Fair_men_have_fair_brows()
    {
        var (unit, person) = (new MakeupRoleUnit(), Invite("Boy"));
        unit.SetRole(person, null);
        float Light(int hair)
        {
            unit.SetHair_Boy(new(GameMakeupCategory.HairBoy, hair));
            _game.Player.Frames(2);
            return person.Body.GetRenderer(LumoRoleRendererID.EyeBrow)!.Color.R;
        }
        var (fair, dark) = (Light(8), Light(3));
        Assert.True(fair > 3 * dark, $"{fair} and {dark}");
    }

    [Fact]
    public void Hair_takes_a_colour_and_gives_it_back()
    {
        var (unit, person, colors) = (new MakeupRoleUnit(), Invite("Girl"), HairColorData.Instance);
        unit.SetRole(person, null);
        unit.SetHair_Girl(new(GameMakeupCategory.Hair, 2));
        _game.Player.Frames(2);
        Assert.True(person.Dress.ItemIsDressed("bride_hair_002_001"));
        var hair = person.Dress.GetDressItemsByCategory("hair")[0].ItemRenderers[0].Material!;
        Assert.Equal(0, hair.GetColor("_Hue").A);
        colors.SetHairMaterial(person, 4);
        Assert.Equal((1f, 0.94f), (hair.GetColor("_Hue").R, hair.GetFloat("_LightRatio")));
        colors.SetHairMaterial(person, 1);
        Assert.Equal((1f, 0f), (hair.GetColor("_Hue").R, hair.GetColor("_Hue").A));
        MakeupRoleUnit.SetHairColor(person, 9);
        Assert.Equal(0.5f, hair.GetColor("_Hue").B, 0.01f);
        Assert.Equal((null, null, 36f), (colors.GetPaintData(0), colors.GetPaintData(22), colors.GetPaintData(4)!.hue));
    }
}
