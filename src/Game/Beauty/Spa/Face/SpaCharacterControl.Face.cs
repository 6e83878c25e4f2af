using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What lies on the face: problems in layers of its own picture, cream and water on a clear one above it.</summary>
public sealed partial class SpaCharacterControl
{
    private const int CanvasSize = 512;

    private const float TouchDistance = 1000, PaintDistance = 100;

    /// <summary>Ends of pictures: not everybody comes with the same stains.</summary>
    private static readonly string[] OtherStains = ["", "_1", "_2"];

    /// <summary>In pixels of the face's picture; the tools erase 32.</summary>
    private const float PimpleSize = 40, PimpleWipe = 52;

    /// <summary>There is less room above his brows than on his chin.</summary>
    private static readonly float[] PimpleSizes = [0.82f, 0.78f, 0.86f, 0.86f, 0.94f, 0.88f];

    /// <summary>Metres from the middle of an open eye to that of a closed one.</summary>
    private const float ClosedBelow = 0.0025f;

    /// <summary>Metres from the eyes up to the middle of a strip on the nose.</summary>
    private const float StripHeight = -0.0205f;

    private readonly List<int> m_PimpleSwabData = [], m_PimpleData = [];
    private LumoMakeupBrush m_RoundBrush = null!;
    private LumoMakeupBrush? _roller;
    private Vector2[] pimples = [];
    private PosedFace? _posed;
    private long _posedAt;
    private Transform _head = null!;

    /// <summary>Paints on the face; its layers are the problems.</summary>
    public LumoMakeupPaintKit MainPaintKit { get; private set; } = null!;

    /// <summary>Paints cream that lies on the face.</summary>
    public LumoMakeupPaintKit DetailPaintKit { get; private set; } = null!;

    /// <summary>Tells when the head has come to where this frame shows it.</summary>
    internal HeadWatch Watcher { get; private set; } = null!;

    /// <summary>What tools touch; there once the person has sat up.</summary>
    public MeshCollider? HeadCollider { get; private set; }

    private SkinnedRenderer Head => role.Body.GetRenderer(LumoRoleRendererID.Head)!;

    private void InitSpaPaintTextures(LumoRoleEntity character)
    {
        var material = Head.Material!;
        material.SetTexture("_DetailTex2", null);
        Paint = new StillPaint(Resources.Load<Texture>(Face.Still)!, material, character.Get<Eyelids>());
        DetailPaintKit = new LumoMakeupPaintKit(material, "_DetailTex1", CanvasSize, CanvasSize, Color.White.WithAlpha(0));
        _head = character.Body.GetBone(LumoRoleBoneID.Head)!;
        (Lather, Beads) = (SpaLather.Make(_head.Object), SpaBeads.Make(_head.Object, this));
        Duck = FoamDuck.Make(Lather);
        Watcher = _head.Object.Add<HeadWatch>();
        if (character.Body.GetRenderer(LumoRoleRendererID.EyeBrow)?.Material is { } brows) brows.Shader = "Brow";
        _shine = SpaEffects.MakeShine(_head.Object);
        TakeSkinColor(material);
        MainPaintKit = new LumoMakeupPaintKit(Head.Object) { CurrentPaintMask = new LumoMakeupMask(null) };
        InitPaintKit();
        foreach (var step in Face.Problems)
            if (!finishList.Contains(step) && !IsLater(step)) PaintSpaTextures(step);
        if (IsFinished) Shine();
        else if (finishList.Exists(static step => step is SpaCategory.Cleanser or SpaCategory.Cleanser_Boy)) LayLight();
    }

    /// <summary>The material tints the face with the skin's colour. Paint on it must not be tinted, so the picture takes that colour over.</summary>
    private static void TakeSkinColor(Material material)
    {
        if (material.Texture is not { } plain) return;
        var (skin, pixels) = (material.Color, plain.PixelsToUpload.ToArray());
        material.SetColor("_Tone", skin); // or the neck would be lit as another skin than the face
        for (var i = 0; i < pixels.Length; i += 4)
            (pixels[i], pixels[i + 1], pixels[i + 2]) = ((byte)(pixels[i] * skin.R), (byte)(pixels[i + 1] * skin.G), (byte)(pixels[i + 2] * skin.B));
        (material.Texture, material.Color) = (new Texture(plain.Width, plain.Height, pixels), Color.White);
    }

    public void InitPaintKit()
    {
        m_RoundBrush = new LumoMakeupBrush(Resources.Load<Texture>("brush/brush")) { IsSoft = true };
        UseRoundBrush(MainPaintKit, 16);
    }

    private void UseRoundBrush(LumoMakeupPaintKit kit, float size)
    {
        m_RoundBrush.SetSize(size);
        kit.CurrentBrush = m_RoundBrush;
    }

    /// <summary>Lays a step's problem over the whole face.</summary>
    public void PaintSpaTextures(SpaCategory step)
    {
        var isStained = step is SpaCategory.Cleanser or SpaCategory.Cleanser_Boy;
        Lay(step.GetMaskName(isGirl) + (isStained ? OtherStains[_look % OtherStains.Length] : ""), step.GetPaintLayer());
    }

    /// <summary>Lays a picture over the whole face; nothing when there is none.</summary>
    private void Lay(string name, int layer)
    {
        if (name.Length == 0 || Resources.Load<Texture>(name) is not { } picture) return;
        MainPaintKit.IsEraseMode = false;
        MainPaintKit.SetCurrentCanvasLayer(layer);
        MainPaintKit.CurrentPattern = new LumoMakeupPattern(picture, LumoMakeupPattern.FillMode.CanvasArea);
        // One stamp that covers everything.
        MainPaintKit.CurrentBrush = new LumoMakeupBrush([255], 1, MainPaintKit.TextureSize);
        MainPaintKit.Paint(new Vector2(0.5f));
        MainPaintKit.PaintEnd();
        MainPaintKit.CurrentBrush = m_RoundBrush;
    }

    /// <summary>Twice on each other: as the squeezer finds them, and as it leaves them to the swab.</summary>
    public void PaintPimples()
    {
        pimples = Face.PimplesSeen;
        // Water may still be in the middle of its way.
        MainPaintKit.PaintEnd();
        MainPaintKit.IsEraseMode = false;
        if (m_PimpleData.Count == 0) PaintPimples(SpaCategory.Pimple, Face.Pimple);
        if (m_PimpleSwabData.Count == 0) PaintPimples(SpaCategory.PimpleSwab, Face.PoppedPimple);
        MainPaintKit.CurrentBrush = m_RoundBrush;
    }

    private void PaintPimples(SpaCategory step, string path)
    {
        if (Resources.Load<Texture>(path) is not { } picture) return;
        MainPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        MainPaintKit.CurrentPattern = new LumoMakeupPattern(picture, LumoMakeupPattern.FillMode.BrushArea);
        for (var i = 0; i < pimples.Length; i++)
        {
            // In one size they would be stickers.
            var size = PimpleSize * PimpleSizes[i % PimpleSizes.Length];
            MainPaintKit.CurrentBrush = new LumoMakeupBrush(picture, size * SpaFacePoints.ShapeOfRound(pimples[i]));
            MainPaintKit.Paint(pimples[i]);
            MainPaintKit.PaintEnd();
        }
    }

    /// <summary>It goes whole: the brush is wider than the picture, and its soft edge goes over that several times.</summary>
    public void WipePimple(int index)
    {
        UseRoundBrush(MainPaintKit, PimpleWipe);
        for (var i = 0; i < 4; i++)
        {
            MainPaintKit.Paint(pimples[index]);
            MainPaintKit.PaintEnd();
        }
        UseRoundBrush(MainPaintKit, 32);
    }

    /// <summary>Tools meet the head as it is posed, see <see cref="TryHit"/>.</summary>
    private void initMeshCollider()
    {
        HeadCollider = Head.Object.GetOrAdd<MeshCollider>();
        _posed = new PosedFace(HeadCollider, _head);
        _posed.TakePose();
    }

    /// <summary>What of the head lies below a point of the screen.</summary>
    public bool TryHit(Vector2 screen, out RayHit hit, float distance = PaintDistance)
    {
        hit = default;
        if (HeadCollider is not { } head || Camera.Main is not { } camera) return false;
        TakePose();
        return head.Raycast(camera.ScreenToRay(screen), out hit, distance);
    }

    public bool IsTouchFace(Vector2 screenPos) => TryHit(screenPos, out _, TouchDistance);

    /// <summary>Once a frame, for the head never quite stands still.</summary>
    private void TakePose()
    {
        if (_posedAt == Time.FrameCount) return;
        _posedAt = Time.FrameCount;
        _posed!.TakePose();
    }

    /// <summary>Where the camera sees a texture coordinate of the face; none before the person has sat up.</summary>
    public Vector2? OnScreen(Vector2 point)
    {
        if (_posed is null || Camera.Main is not { } camera) return null;
        TakePose();
        var seen = camera.WorldToScreen(_posed.InWorld(point));
        return new Vector2(seen.X, seen.Y);
    }

    /// <summary>False for what is on the far side of a head that was turned away.</summary>
    public bool IsSeen(Vector2 point) => _posed is not null && Camera.Main is { } camera && _posed.IsTurnedTo(camera.Transform.Position, point);

    /// <summary>Where a closed eye is seen. The person's left one is on the right of the screen.</summary>
    public Vector2? EyeOnScreen(bool isLeft)
    {
        if (Camera.Main is not { } camera) return null;
        var eye = SpaFacePoints.Eye - new Vector3(0, ClosedBelow, 0);
        var seen = camera.WorldToScreen(_head.ToWorld(isLeft ? eye : eye with { X = -eye.X }));
        return new Vector2(seen.X, seen.Y);
    }

    public void InitPimple()
    {
        (MainPaintKit.IsEraseMode, MainPaintKit.CurrentPaintMask) = (true, new LumoMakeupMask(null));
        UseRoundBrush(MainPaintKit, 32);
    }

    public void InitConcealer() => InitErasing(SpaCategory.Concealer, 56);

    public void InitPouch()
    {
        InitErasing(SpaCategory.Pouch);
        MainPaintKit.CurrentBrush = _roller ??= TiredEyes.MakeRoller();
    }

    /// <summary>No scrap is left below an eye that the roller has reached.</summary>
    public void SmoothPouch(Vector2 place)
    {
        UseRoundBrush(MainPaintKit, 96);
        for (var i = 0; i < 3; i++)
        {
            MainPaintKit.PaintEnd();
            MainPaintKit.Paint(place);
        }
        MainPaintKit.PaintEnd();
        InitPouch();
    }

    private void InitErasing(SpaCategory step, int brush = 32)
    {
        MainPaintKit.IsEraseMode = true;
        MainPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        UseRoundBrush(MainPaintKit, brush);
    }

    /// <summary>A problem is gone at once.</summary>
    public void EraseTextures(SpaCategory step)
    {
        MainPaintKit.SetCurrentCanvasLayer(step.GetPaintLayer());
        MainPaintKit.ResetCurrentLayer();
    }

    /// <summary>The face sparkles: a step is done.</summary>
    public void PlayFaceEffect()
    {
        var effect = LumoLoad.Instantiate("particle_spa_face", _effectRoot)!;
        LumoAudio.PlaySound(GameAudioId.button_click_03);
        effect.Transform.LocalPosition = Face.Middle;
    }

    /// <summary>Whoever lies down is seen with all that was on the face, but without sparkles and water.</summary>
    public void CleanFace()
    {
        CleanEffect();
        LayCreamAside();
        AddWaterColorAlpha(false);
    }

    public void CleanEffect() => _effectRoot.Transform.RemoveAllChildren();

    public void AddPimple(int index) => m_PimpleData.Add(index);

    public void AddPimpleSwab(int index) => m_PimpleSwabData.Add(index);

    public bool ContainsPimpleZhen(int index) => m_PimpleData.Contains(index);

    public bool ContainsPimpleSwab(int index) => m_PimpleSwabData.Contains(index);

    /// <param name="tool">The squeezer's or the swab's step.</param>
    public bool HasTreatedAll(SpaCategory tool) => (tool == SpaCategory.PimpleSwab ? m_PimpleSwabData : m_PimpleData).Count == pimples.Length;

    /// <summary>Both tools have treated every pimple.</summary>
    public bool ArePimplesGone => HasTreatedAll(SpaCategory.Pimple) && HasTreatedAll(SpaCategory.PimpleSwab);

    public void InitPimpleData()
    {
        m_PimpleData.Clear();
        m_PimpleSwabData.Clear();
    }

    /// <summary>A strip lies round the nose.</summary>
    /// <param name="size">As a share of its own; 0 without one.</param>
    public void WearStrip(float size) => Head.Material?.SetVector("_Strip", new Vector4(size, StripHeight, 0, 0));

    /// <summary>Frees the pictures that were painted on.</summary>
    public void Clear()
    {
        MainPaintKit?.CleanTexture();
        DetailPaintKit?.CleanTexture();
    }
}
