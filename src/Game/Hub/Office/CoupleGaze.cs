using System.Numerics;
using Engine;
using Game.Stage;

namespace Game.Hub;

/// <summary>
/// Where the couple at the desk looks while something is prepared for them: what has become of it, or else where the finger goes, and then what
/// there is to choose from.
/// </summary>
internal sealed class CoupleGaze(GameCoupleControl couple)
{
    private const double FollowSeconds = 0.3;

    /// <summary>At each thing to choose from, before they look at the next one; so many looks long they ask the player.</summary>
    private const double LookSeconds = 1.1;

    private const int AskingLooks = 2;

    /// <summary>From one look at what was made for them to the next one; a look outlasts its half by a glance.</summary>
    private const double AdmireSeconds = 5.5;

    /// <summary>Degrees, while they look at one of them.</summary>
    private const float Nod = 5;

    /// <summary>What stands on the desk before the couple, on the way from them to the camera; and whoever looks at the screen.</summary>
    private const float DeskAway = 0.12f, PlayerAway = 0.9f;

    private Vector2 _finger;
    private double _fingerRestsAt;

    /// <summary>What is made for the couple, while it is seen: a part of the interface.</summary>
    public SceneObject? Showpiece { get; set; }

    /// <summary>What lies before the couple to choose from, or what was chosen of it.</summary>
    public IReadOnlyList<SceneObject> Offers
    {
        get;
        set
        {
            field = value;
            LookAnew();
        }
    } = [];

    /// <summary>They begin with the first thing again, however long the finger has rested.</summary>
    public void LookAnew() => _fingerRestsAt = Time.Now;

    /// <summary>In each frame.</summary>
    public void Follow()
    {
        if (_finger != Input.Pointer || Input.IsPointerDown) (_finger, _fingerRestsAt) = (Input.Pointer, Time.Now + FollowSeconds);
        if (Showpiece is { ActiveInHierarchy: true } piece && !Input.IsPointerDown) Admire(piece);
        else if (Offers.Count == 0) TouchedPeople.Glance(_finger, couple.Girl, couple.Boy);
        else if (Time.Now < _fingerRestsAt) LookDown(_finger, Nod);
        else Compare((Time.Now - _fingerRestsAt) / LookSeconds);
    }

    /// <summary>Again and again; in between they look at each other.</summary>
    private void Admire(SceneObject piece)
    {
        if ((Time.Now - _fingerRestsAt) % AdmireSeconds < AdmireSeconds / 2) LookDown(InterfaceSpace.ToScreen(piece.Transform.Position), Nod / 2);
    }

    private void Compare(double looks)
    {
        var now = (int)looks % (Offers.Count + AskingLooks);
        if (now < Offers.Count) LookDown(InterfaceSpace.ToScreen(Offers[now].Transform.Position), Nod * MathF.Sin((float)(looks % 1) * MathF.PI));
        else TouchedPeople.Glance(InterfaceSpace.ToScreen(Vector3.Zero), PlayerAway, couple.Girl, couple.Boy);
    }

    private void LookDown(Vector2 screen, float bow) => TouchedPeople.Glance(screen, DeskAway, bow, couple.Girl, couple.Boy);
}
