using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The chosen place with its guests: a ceremony first, later the same place at night with a dance floor. Since one takes the other's place,
/// nobody hangs below a stage: people and things stand on <see cref="places"/>, which take the poses of the stage's spots of the same name.
/// </summary>
public sealed partial class WeddingVenue : Component
{
    /// <summary>The stages and who sits around them.</summary>
    [Setting] public SceneObject m_SceneRoot = null!;

    [Setting] public SceneObject places = null!;

    /// <summary>The camera's pose at rest.</summary>
    [Setting] public SceneObject view = null!;

    private SceneObject? _day, _night;
    private Animator? _guests;

    /// <summary>What the guests do all the time.</summary>
    private string _mood = "sway";

    public bool IsNight { get; private set; }

    /// <summary>One of the stage's own views, such as "arrive"; the one at rest when it has none of that name.</summary>
    public SceneObject View(string name) => (IsNight ? _night : _day)?.FindBelow($"camera {name}") ?? view;

    /// <summary>Begins with what takes long, for a <see cref="Load"/> that follows in any case.</summary>
    /// <param name="number">Of the venue.</param>
    public static void ReadAhead(int number) =>
        Resources.ReadModelsAhead(((string[])["stage", "viewer", "dance", "party"]).Select(part => $"stage/{part}_{number.Padded(3)}"));

    /// <summary>A routine that prepares both, one thing a frame, and shows the ceremony.</summary>
    /// <param name="number">Of the venue.</param>
    /// <param name="couple">Their names: other couples have other guests.</param>
    public IEnumerator Load(int number, string couple)
    {
        _invited = couple.Sum(static letter => letter);
        var end = number.Padded(3);
        _day = Add("Ceremony");
        AddStage($"stage/stage_{end}", _day);
        yield return null;
        SeatGuests($"stage/viewer_{end}", _day);
        yield return null;
        _night = Add("Party");
        AddStage($"stage/dance_{end}", _night);
        _night.Add<EveningStage>();
        yield return null;
        SeatGuests($"stage/party_{end}", _night);
        Show(_day);
    }

    private SceneObject Add(string name)
    {
        var stage = new SceneObject(name, m_SceneRoot);
        stage.SetActive(false);
        return stage;
    }

    private static void AddStage(string path, SceneObject parent)
    {
        if (LumoLoad.Instantiate(path, parent, TransStayOption.Local) is not { } stage) return;
        foreach (var renderer in stage.GetAllInChildren<MeshRenderer>(includeInactive: true)) renderer.IsBackground = true;
        stage.MakeReadyToDraw();
    }

    private static void SeatGuests(string path, SceneObject parent)
    {
        if (LumoLoad.Instantiate(path, parent, TransStayOption.Local) is not { } guests) return;
        // Photographs are of those on the stage: around them nobody would be seen whole.
        SetLayer(guests, FaceView.HiddenLayer);
        var clips = new AnimationController();
        foreach (var clip in Resources.LoadAll<AnimationClip>(path)) clips.Add(clip);
        guests.MakeReadyToDraw();
        guests.Add<Animator>(a => (a.Controller, a.DefaultState) = (clips, "sway"));
    }

    /// <summary>The ceremony is over.</summary>
    public void ShowNight()
    {
        if (IsNight || _night is null) return;
        IsNight = true;
        SceneObject.Destroy(_day);
        // Whoever holds this wedding needn't hold a whole place with its guests.
        _day = null;
        Show(_night);
    }

    private void Show(SceneObject stage)
    {
        stage.SetActive(true);
        for (var i = 0; i < places.ChildCount; i++) Follow(places.Child(i), stage.FindBelow(places.Child(i).Name));
        Follow(view, View("main"));
        _guests = stage.GetInChildren<Animator>();
        _guests?.ClipEnded += _ => _guests.CrossFade(_mood, 0.1f);
    }

    /// <summary>What the other stage lacks, such as a column for the bouquet, stays where it was.</summary>
    private static void Follow(SceneObject place, SceneObject? spot)
    {
        if (spot is not null) (place.Transform.Position, place.Transform.Rotation) = (spot.Transform.Position, spot.Transform.Rotation);
    }

    /// <summary>When the camera comes so near that some would reach into the picture's corners with an ear or a hat, and behind a card.</summary>
    public void HideGuests()
    {
        if (_guests is null) return;
        SetLayer(_guests.Object, FaceView.HiddenLayer);
        _guests.Object.SetActive(false);
    }

    /// <summary>The music begins now, and the guests move to it.</summary>
    /// <param name="isLively">They party; otherwise they sway.</param>
    /// <param name="speed">Of their clips, so that they clap on the beat.</param>
    public void Celebrate(bool isLively, float speed)
    {
        if (_guests is null) return;
        _mood = isLively ? "party" : "sway";
        _guests.Speed = speed;
        _guests.FadeTo(_mood, 0.3f);
    }

    /// <summary>The guests cheer, and go on as before.</summary>
    public void Cheer() => _guests?.CrossFade("cheer", 0.02f);
}
