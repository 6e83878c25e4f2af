/*
 * Wires each strip's callbacks to this component, which supplies the place of the nose, the
 * blinking guide and the tray. A drag starts the guide; letting go stops it and the strip flies to
 * the nose, asking for the place again after each move. On arrival the tray comes and the strip
 * begins to set. Once it is peeled off and has reached its slot, the tray hides, and only then is
 * the step reported and the strip put back on the shelf.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Leads the nose strip from the shelf onto the nose and from there into a tray.</summary>
public sealed class SpaNosestripControl : Component
{
    private const double GuideDelay = 1, BlinkSeconds = 0.5;

    /// <summary>Blinks on the nose while the strip is in the hand.</summary>
    [Setting] public SceneObject m_Guide = null!;

    /// <summary>The nose, on the canvas, as long as nobody has sat up.</summary>
    [Setting] public Vector3 guidePos;

    private RoutineHandle? m_GuideRoutine;
    private List<SpaNosestripButton> buttons = [];
    private SpaPlantControl m_PlantControl = null!;
    private SpaTrayView? m_Tray;
    private Canvas _renderCanvas = null!;

    public override void OnFirstFrame()
    {
        buttons = Object.GetAllInChildren<SpaNosestripButton>();
        foreach (var strip in buttons)
        {
            (strip.OnDragEnd, strip.OnMoveEnd, strip.OnDrageStart, strip.FindPlace) = (HidePlant, OnMoveEnd, OnDragStart, FindNose);
            // Gives the strip a goal before the nose has been looked for the first time.
            strip.SetEndPos(guidePos);
        }
        m_PlantControl = Object.GetInParents<SpaPlantControl>()!;
        _renderCanvas = Object.GetInParents<Canvas>()!;
        // Made ahead and hidden; OnMoveEnd shows it, and it is kept for the next use of the strip.
        MakeTray().Object.SetActive(false);
    }

    private SpaTrayView MakeTray()
    {
        m_Tray = LumoLoad.InstantiateOrCreate<SpaTrayView>(SpaTrayView.StripTemplatePath, m_PlantControl.Object.Parent, TransStayOption.Non);
        m_Tray.Transform.SiblingIndex = 0;
        return m_Tray;
    }

    /// <summary>Noses are of many lengths, and none keeps quite still.</summary>
    private void FindNose()
    {
        // If either end can't be placed on the screen, the last place and size stay in force.
        if (OnCanvas(SpaFacePoints.BoyNoseTop) is not { } top || OnCanvas(SpaFacePoints.BoyNoseTip) is not { } tip) return;
        // A little higher than the middle: below, the strip is broad.
        guidePos = Vector3.Lerp(top, tip, 0.4f);
        foreach (var strip in buttons)
        {
            strip.SetEndPos(guidePos);
            // With the top at 100 and the tip at 50, the place is at 80 and the height 50, which
            // Cover turns into a scale of 1.1 by 1.25.
            strip.Cover(top.Y - tip.Y);
        }
    }

    private Vector3? OnCanvas(Vector2 point) =>
        SpaData.CharacterControl.OnScreen(point) is { } seen ? _renderCanvas.Transform.ToLocal(InterfaceSpace.ToWorld(seen)) with { Z = 0 } : null;

    public void HidePlant()
    {
        // The strip starts its flight right after this call, so its goal must be fresh.
        FindNose();
        m_PlantControl.ShowMask();
        StopsGuide();
    }

    public void StopsGuide()
    {
        StopRoutine(m_GuideRoutine);
        m_GuideRoutine = null;
        // The routine may have been stopped while the guide was lit.
        m_Guide.SetActive(false);
    }

    public void OnDragStart()
    {
        FindNose();
        // Two routines at once would toggle the same guide against each other.
        StopRoutine(m_GuideRoutine);
        m_GuideRoutine = StartRoutine(ShowGuide());
    }

    private IEnumerator ShowGuide()
    {
        yield return new WaitSeconds(GuideDelay);
        m_Guide.Transform.LocalPosition = GetRealPos(guidePos);
        // Lit after 1 second, dark at 1.5, lit again at 2, until the routine is stopped from
        // outside.
        while (true)
        {
            m_Guide.SetActive(!m_Guide.ActiveSelf);
            yield return new WaitSeconds(BlinkSeconds);
        }
    }

    private void OnMoveEnd(SpaNosestripButton dragButton, bool inUsing)
    {
        // Needed for peeling above all: that drag starts the guide too, but its end doesn't call
        // HidePlant.
        StopsGuide();
        if (inUsing)
        {
            if (!Alive(m_Tray)) MakeTray();
            m_Tray!.Object.SetActive(true);
            m_Tray.Show();
            dragButton.PrepareRemove(m_Tray.GetIconPosTrans(0)!);
        }
        else if (Alive(m_Tray)) m_Tray.Hide(() => Finish(dragButton));
    }

    private void Finish(SpaNosestripButton strip)
    {
        m_PlantControl.HideMask();
        SpaData.CharacterControl.EraseTextures(Jobs.SpaCategory.Nosestrip);
        // Comes before ResetDrag, which lifts the touch block held since the peeling, so that
        // nobody else can be chosen before the step is reported.
        strip.m_NextSingal.Dispatch(Jobs.SpaCategory.Nosestrip);
        strip.ResetDrag();
    }

    /// <summary>
    /// From the canvas into this object's own space, flattened to zero depth.
    /// </summary>
    private Vector3 GetRealPos(Vector3 pos) => Transform.ToLocal(_renderCanvas.Transform.ToWorld(pos)) with { Z = 0 };

    /// <summary>Nothing follows a finished strip.</summary>
    public void OnOver() { }

    /// <summary>Strip and tray may lie outside the shelf by now.</summary>
    public override void OnDestroyed()
    {
        SceneObject.Destroy(m_Tray?.Object);
        foreach (var strip in buttons)
            if (Alive(strip)) SceneObject.Destroy(strip.Object);
        buttons.Clear();
    }
}
