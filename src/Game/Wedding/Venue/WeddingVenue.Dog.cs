using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>The dog has its photograph taken, too.</summary>
public sealed partial class WeddingVenue
{
    /// <summary>In metres: from its middle to its ears and paws, to each side, and from the photographer to it.</summary>
    private const float HalfDog = 0.36f, HalfDogWidth = 0.3f, DogWay = 2.6f, AboveDog = 0.2f;

    /// <summary>It sits on the empty dance floor, and looks into the camera. <see cref="HideGuests"/> follows it.</summary>
    /// <param name="place">Of the dog.</param>
    /// <param name="seen">What the card's places show of the photograph.</param>
    /// <returns>Whether there is a dog.</returns>
    internal bool PoseDog(Vector3 place, Camera camera, SharedPart seen)
    {
        if (_absent is null || _guests is null) return false;
        foreach (var guest in _crowd) guest.SetParent(_absent.Transform, ReparentMode.KeepLocalValues);
        _inGaps.Clear();
        var middle = place + new Vector3(0, HalfDog, 0);
        var eye = middle + new Vector3(0, AboveDog, DogWay);
        if (Stand("guest_11", place, eye) is null) return false;
        SetLayer(_guests.Object, 0);
        _guests.Object.SetActive(true);
        var half = Math.Max(HalfDog / (seen.High - seen.Low), HalfDogWidth / seen.Width);
        middle.Y -= half * (seen.High + seen.Low - 1);
        PhotoFrame.Aim(camera, eye, middle, half, seen);
        return true;
    }

    private static void SetLayer(SceneObject guests, int layer)
    {
        foreach (var part in guests.GetAllInChildren<Renderer>(includeInactive: true)) part.Object.Layer = layer;
    }
}
