using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Foam or a mask that spreads where the finger goes. Once it is everywhere, the shower comes.</summary>
public sealed class SpaCleanserButton : SpaPointButton
{
    /// <summary>So near, squared, a point counts as reached, and as touched.</summary>
    private const float Reach = 0.0036f, Right = 0.0004f;

    /// <summary>How broad a mask is laid, in pixels of the face's picture: over a whole brow, or it would lie there like another one.</summary>
    private const float MaskStroke = 152;

    /// <summary>Seconds without another point before marks show where cream is missing: whoever is busy spreading it needs none.</summary>
    private const float Patience = 1.5f;

    /// <summary>What the cream looks like, stretched over the whole face.</summary>
    [Setting] public Texture canvasMask = null!;

    /// <summary>Its alphas tell where a brush lays it; the last bits of cream cover the rest. Everywhere when absent.</summary>
    [Setting] public Texture? brushed;

    /// <summary>Rise from the tip while it spreads; a mask has none.</summary>
    [Setting] public ParticleSystem? bubbles;

    /// <summary>Waits for a face full of foam; may be absent.</summary>
    [Setting] public SpaDuck? duck;

    private LumoMakeupPaintKit m_MakeupKit = null!;
    private LumoMakeupPattern m_Patten = null!;
    private LumoMakeupMask m_Brushed = null!;
    private LumoMakeupBrush? _broad;
    private SpaMaskControl? m_MaskControl;
    private bool m_finisehd, m_InPlaySound;
    private float _searching;

    /// <summary>Runs whenever cream is taken.</summary>
    public static Action? m_callBack { get; set; }

    private static List<Vector2> Points => SpaData.Face.Cream ?? [];

    public override Vector2? Goal => Points.Count > 0 ? OnScreen(Points[0]) : null;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_Patten = new LumoMakeupPattern(canvasMask, LumoMakeupPattern.FillMode.CanvasArea);
        m_Brushed = new LumoMakeupMask(brushed);
        m_MaskControl = GetInParents<SpaMaskControl>();
    }

    /// <summary>Once the tool lies on the shelf: cream that an earlier visit has left on the whole face is there again.</summary>
    public void BringCreamBack()
    {
        if (!Character.WantsCreamBack(m_category)) return;
        InitMainMakeupKitData();
        Character.BeginCream(m_category);
        CoverRest();
        OnDropped();
    }

    protected override void OnButtonPress(bool press)
    {
        base.OnButtonPress(press);
        if (!press || !Alive(Character)) return;
        InitMainMakeupKitData();
        Character.FaceToCamera();
    }

    private void InitMainMakeupKitData()
    {
        m_MakeupKit = Character.DetailPaintKit;
        m_MakeupKit.SetCurrentCanvasLayer(m_category.GetPaintLayer());
        (m_MakeupKit.IsEraseMode, m_MakeupKit.CurrentPattern) = (false, m_Patten);
        Character.InitCleaner();
        if (!IsFoam) m_MakeupKit.CurrentBrush = _broad ??= LatherBrush.MakeFirm(MaskStroke);
        if (!IsFinished()) m_MakeupKit.CurrentPaintMask = m_Brushed;
    }

    public static bool IsFinished() => Points.Count == 0;

    protected override void OnQVDragStart(PointerEvent e)
    {
        base.OnQVDragStart(e);
        (m_finisehd, _searching) = (IsFinished(), 0);
        m_callBack?.Invoke();
    }

    private bool IsFoam => m_category != SpaCategory.Mask;

    /// <summary>Foam has done its work only where it hides the dirt, or where there is no room for it.</summary>
    protected override int FindReached(Vector2 place) =>
        IsFoam && Character.FindFoamed(Points) is >= 0 and var foamed ? foamed : SpaFacePoints.FindNear(Points, place, IsFoam ? Right : Reach);

    protected override void Work()
    {
        if (!TryTip(out var hit))
        {
            m_MakeupKit.PaintEnd();
            PlayAudioEffect(false);
            return;
        }
        Character.BeginCream(m_category);
        if (IsFoam) Character.Foam(hit.Point);
        else if (IsOnLid(hit.TexturePoint)) m_MakeupKit.PaintEnd();
        else m_MakeupKit.Paint(SpaFacePoints.TowardsEdge(hit.TexturePoint));
        PlayAudioEffect(true);
        if (m_finisehd) return;
        var points = Points;
        _searching += Time.Delta;
        if (FindReached(hit) is >= 0 and var reached)
        {
            points.RemoveAt(reached);
            _searching = 0;
        }
        // The last bit covers itself.
        if (points.Count > 1)
        {
            Character.ShowCreamGuide(points, isWanted: _searching > Patience);
            return;
        }
        CoverRest();
        Character.PlayFaceEffect();
    }

    /// <summary>From there only thin strips beside the lids would get cream.</summary>
    private bool IsOnLid(Vector2 point)
    {
        if (m_finisehd) return false;
        var (columns, rows) = (m_Brushed.MaskWidth, m_Brushed.MaskHeight);
        var (column, row) = (Math.Min((int)(point.X * columns), columns - 1), Math.Min((int)(point.Y * rows), rows - 1));
        return m_Brushed.MaskAlphas[row * columns + column] < byte.MaxValue / 2;
    }

    private void CoverRest()
    {
        Points.Clear();
        Character.HidePouchGuide();
        Character.SpreadRest(IsFoam);
        m_finisehd = true;
        // What foam hides goes with it, before everybody's eyes.
        if (!IsFoam) Character.EraseTextures(m_category);
        Character.KeepCream(m_category);
    }

    private void PlayAudioEffect(bool on)
    {
        if (on == m_InPlaySound) return;
        m_InPlaySound = on;
        if (on)
        {
            LumoAudio.PlayOnTarget(Object, GameAudioId.spa_01_cleanser, loop: true);
            bubbles?.Play();
            return;
        }
        LumoAudio.StopOnTarget(Object);
        bubbles?.Stop();
    }

    protected override void OnPutAway()
    {
        PlayAudioEffect(false);
        // On the shelf they would hide the tube's picture.
        foreach (var foam in bubbles?.Object.GetAllInChildren<ParticleSystem>() ?? []) foam.Clear();
        m_MakeupKit.PaintEnd();
        if (m_category != SpaCategory.Mask || !Data.InCucumberState()) Character.SetEyeOpenEnable(true);
        if (Data.isPasteMask) Data.canDrag = false;
    }

    protected override void OnDropped()
    {
        // Who puts it down too early may not see what is missing.
        Character.ShowCreamGuide(Points, isAsked: true);
        if (m_category == SpaCategory.Mask) m_MaskControl?.CheckFaceFinished();
        else if (m_finisehd)
        {
            m_PlantControl.ShowMask();
            m_PlantControl.nozzle.Show();
            duck?.HopOn();
        }
    }
}
