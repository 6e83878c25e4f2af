using System.Numerics;
using Engine;
using Game.Jobs;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>Brings small things near: jewellery, shoes and ties have a view of their own, everything else is seen from the rest pose.</summary>
public sealed class DressupCameraControl : GameView
{
    private const float Seconds = 0.6f;

    /// <summary>
    /// At 4:3 the panel would hide the mirror: the room is seen from further right and above, in metres, and that much wider. The mirror's frame
    /// may go on behind the panel, and people are the larger for it.
    /// </summary>
    private const float Wider = 0.2f;
    private static readonly Vector3 Aside = new(0.33f, 0.12f, 0);

    /// <summary>The same for shoes seen from near.</summary>
    private const float ShoesAside = 0.04f, ShoesWider = 0.3f;

    /// <summary>From one near view to the next the way leads round through the room, or cloth would fill the picture; in metres.</summary>
    private const float Round = 2.6f;

    private const float Wide = 16f / 9, Narrow = 4f / 3;

    private RoleGender _curRoleGender = RoleGender.Female;

    /// <summary>Of the rest pose, in a wide window.</summary>
    private Vector3 _wholeFrom;
    private float _wholeAngle;

    private Vector3 _herShoesFrom, _hisShoesFrom;

    /// <summary>The view that is being reached from another near one, where it is, and since when.</summary>
    private (VirtualCamera View, Vector3 From, double Start)? _near;

    [Setting] public VirtualCamera _cameraOriginPos = null!;
    [Setting] public VirtualCamera _cameraPosEarrings = null!;
    [Setting] public VirtualCamera _cameraPosShoesGirl = null!;
    [Setting] public VirtualCamera _cameraPosShoesBoy = null!;
    [Setting] public VirtualCamera _cameraPosTie = null!;

    [Inject] public GameDressupZoomCameraSignal ZoomCameraSignal { get; set; } = null!;

    protected override void AddListeners() => Listen(ZoomCameraSignal, SetCameraPosByCategory);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Camera.Main!.Get<CameraBrain>()!.DefaultBlend = Seconds;
        (_wholeFrom, _wholeAngle) = (_cameraOriginPos.Transform.Position, _cameraOriginPos.FieldOfView);
        (_herShoesFrom, _hisShoesFrom) = (_cameraPosShoesGirl.Transform.Position, _cameraPosShoesBoy.Transform.Position);
    }

    /// <summary>A window may change its shape at any time. On a keyboard, the space bar leads back to the rest pose.</summary>
    public override void OnFrame()
    {
        if (Input.Typed.Contains(' ', StringComparison.Ordinal)) ResetCameraZoomPos();
        var narrowness = Math.Clamp((Wide - Camera.Main!.Aspect) / (Wide - Narrow), 0, 1);
        _cameraOriginPos.Transform.Position = _wholeFrom + Aside * narrowness;
        _cameraOriginPos.FieldOfView = _wholeAngle * (1 + Wider * narrowness);
        _cameraPosShoesGirl.FieldOfView = _cameraPosShoesBoy.FieldOfView = _wholeAngle * (1 + ShoesWider * narrowness);
        _cameraPosShoesGirl.Transform.Position = _herShoesFrom + Vector3.UnitX * (ShoesAside * narrowness);
        _cameraPosShoesBoy.Transform.Position = _hisShoesFrom + Vector3.UnitX * (ShoesAside * narrowness);
        GoRound();
    }

    private void GoRound()
    {
        if (_near is not var (view, from, start)) return;
        var share = Math.Min(1, (float)(Time.Now - start) / Seconds);
        var aside = MathF.Sin(MathF.PI * share);
        view.Transform.Position = from + Vector3.UnitZ * (Round * aside * aside);
        if (share == 1) _near = null;
    }

    public void InitRoleGender(RoleGender gender) => _curRoleGender = gender;

    /// <summary>The roles come to the camera, however far they walk: it only learns whom it sees.</summary>
    public void MoveCameraByRole(RoleGender gender, bool isLongWalk) => _curRoleGender = gender;

    /// <param name="categoryId">One without a view of its own leads back to the rest pose.</param>
    public void SetCameraPosByCategory(string? categoryId) => Show(categoryId switch
    {
        "earrings" or "necklaces" => _cameraPosEarrings,
        "shoes" => _curRoleGender == RoleGender.Female ? _cameraPosShoesGirl : _cameraPosShoesBoy,
        "tie" => _cameraPosTie,
        _ => _cameraOriginPos,
    });

    public void ResetCameraZoomPos() => Show(_cameraOriginPos);

    private void Show(VirtualCamera view)
    {
        if (_near?.View == view) return;
        if (_near is var (last, from, _)) last.Transform.Position = from;
        var isNear = view != _cameraOriginPos && !view.Object.ActiveSelf && !_cameraOriginPos.Object.ActiveSelf;
        _near = isNear ? (view, view.Transform.Position, Time.Now) : null;
        foreach (var each in (ReadOnlySpan<VirtualCamera>)[_cameraOriginPos, _cameraPosEarrings, _cameraPosShoesGirl, _cameraPosShoesBoy, _cameraPosTie])
            each.Object.SetActive(each == view);
    }
}
