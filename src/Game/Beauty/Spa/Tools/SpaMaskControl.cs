/*
 * Runs the cucumber step from the first slice to the shower. Each slice reports back through two
 * callbacks, and one counter carries the progress: it rises as slices land on the eyes and falls
 * as they reach the tray. CheckFaceFinished, run after each pasting and open to other callers,
 * brings the tray once cream and slices are both complete. The last slice taken off then swaps the
 * tray for the nozzle and gives dragging back.
 */
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>The mask: cream everywhere and a slice of cucumber on each eye; then the slices go into a tray, and the shower comes.</summary>
public sealed class SpaMaskControl : GameView
{
    private const double PlateSeconds = 0.35;

    [Setting] public SceneObject m_CucumberParent = null!;
    [Setting] public SceneObject m_MaskParent = null!;

    [Inject] public SelectRoleSignal SelectRoleSignal { get; set; } = null!;
    [Inject] public NormalStateSignal NormalStateSignal { get; set; } = null!;

    private SpaPlantControl m_PlantControl = null!;
    private SpaTrayView? m_Tray;
    private List<SpaPasteButton> m_Cucumbers = [];
    private bool m_finisehd;
    /// <summary>
    /// With two slices it runs 0, 1, 2 while pasting and 1, 0 while removing.
    /// </summary>
    private int m_Cucumbercount;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_PlantControl = GetInParents<SpaPlantControl>()!;
        // Gathered once and kept: a pasted slice moves to another parent, where a later search
        // would miss it.
        m_Cucumbers = Object.GetAllInChildren<SpaPasteButton>();
        foreach (var slice in m_Cucumbers) (slice.onPasteFinished, slice.onRemoveFinished) = (OnPasted, OnRemoved);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectRoleSignal, HideCucumberswithargument);
        Listen(NormalStateSignal, HideCucumbers);
    }

    private void HideCucumberswithargument(bool isgirl) => HideCucumbers();

    public void HideCucumbers()
    {
        foreach (var slice in m_Cucumbers)
            if (Alive(slice)) slice.Object.SetActive(false);
        m_Tray?.Object.SetActive(false);
    }

    private void OnPasted(SpaPasteButton slice)
    {
        AddCucumber();
        CheckFaceFinished();
    }

    /// <summary>Once everything is on the face, the tray comes for the slices.</summary>
    public void CheckFaceFinished()
    {
        // The flag keeps a repeated call from making a second tray.
        if (m_finisehd || !SpaData.Instance.IsCleaserFinished(true) || !IsCucumberAddFinished()) return;
        m_finisehd = true;
        m_PlantControl.ShowMask();
        // The slices go back to the tray: another plate would only be in its way.
        Tweens.Scale(m_CucumberParent, Vector3.Zero, PlateSeconds).With(Ease.InBack);
        m_Tray = LumoLoad.Instantiate<SpaTrayView>(SpaTrayView.TemplatePath, m_PlantControl.Object.Parent, TransStayOption.Local)!;
        m_Tray.Transform.SiblingIndex = 0;
        m_Tray.Show(() =>
        {
            // Slot i goes to slice i of the list, whichever eye it lies on. Until this call a
            // pasted slice is frozen and can't be pulled off.
            for (var i = 0; i < m_Cucumbers.Count; i++) m_Cucumbers[i].PrepareRemove(m_Tray.GetIconPosTrans(i)!);
            LumoAudio.PlaySound(GameAudioId.button_click_03);
        });
    }

    private void OnRemoved(SpaPasteButton slice)
    {
        RemoveCucumber();
        if (!IsCucumberRemoveFinished()) return;
        // Each press on a slice shut the eyes and changed both flags; only the last removal undoes
        // that.
        ShowNozzel();
        (SpaData.Instance.isPasteMask, SpaData.Instance.canDrag) = (false, true);
        SpaData.CharacterControl.SetEyeOpenEnable(true);
    }

    /// <summary>The tray goes, the shower comes.</summary>
    public void ShowNozzel()
    {
        if (m_Tray is { } tray)
        {
            // Cleared first, so HideCucumbers and OnDestroyed leave the departing tray alone; the
            // local copy lets the callback destroy it.
            m_Tray = null;
            tray.Hide(() => SceneObject.Destroy(tray.Object));
        }
        m_PlantControl.nozzle.Show();
    }

    public void AddCucumber() => m_Cucumbercount++;

    public void RemoveCucumber() => m_Cucumbercount--;

    public bool IsCucumberAddFinished() => m_Cucumbercount > 1;

    /// <summary>
    /// Also true before anything is pasted, so it only means something after a removal.
    /// </summary>
    public bool IsCucumberRemoveFinished() => m_Cucumbercount <= 0;

    public void HideMask()
    {
        m_MaskParent.SetActive(false);
        m_MaskParent.Transform.SetLocal_X(0);
    }

    public void HideCucumber() => m_CucumberParent.SetActive(false);

    /// <summary>Slices and tray may lie outside the shelf by now.</summary>
    public override void OnDestroyed()
    {
        SceneObject.Destroy(m_Tray?.Object);
        foreach (var slice in m_Cucumbers)
            if (Alive(slice)) SceneObject.Destroy(slice.Object);
        base.OnDestroyed();
    }
}
