using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Whom a finger touches. They answer at once, with a look, a word and a movement; nothing else comes of it.</summary>
public static class TouchedPeople
{
    /// <summary>Somebody who stands or sits, as seen from their own place.</summary>
    private static readonly Bounds Body = new(new Vector3(-0.3f, -0.05f, -0.25f), new Vector3(0.3f, 1.65f, 0.25f));

    private const double GlanceSeconds = 1.6;

    /// <summary>None where the interface is touched. Of several, the one nearest to the finger.</summary>
    public static LumoRoleEntity? At(Vector2 screen, params ReadOnlySpan<LumoRoleEntity?> people)
    {
        if (Camera.Main is not { } camera || EventSystem.ElementAt(screen) is not null) return null;
        var ray = LumoRay.RayByScreenPos(new Vector3(screen, 0));
        var (found, nearest) = ((LumoRoleEntity?)null, float.MaxValue);
        foreach (var person in people)
        {
            if (person is not { Object.ActiveInHierarchy: true } || !LumoRay.IsRayInTargetBounds(ray, person.Transform, Body)) continue;
            var away = MathF.Abs(camera.WorldToScreen(person.Transform.Position).X - screen.X);
            if (away < nearest) (found, nearest) = (person, away);
        }
        return found;
    }

    /// <summary>They look at the finger for a moment: half the way to whoever looks at the screen.</summary>
    public static void Glance(Vector2 screen, params ReadOnlySpan<LumoRoleEntity?> people) => Glance(screen, 0.5f, people);

    /// <param name="away">Of the way from them to the camera, where that what they look at is.</param>
    public static void Glance(Vector2 screen, float away, params ReadOnlySpan<LumoRoleEntity?> people) => Glance(screen, away, 0, people);

    /// <param name="away">As above.</param>
    /// <param name="bow">See <see cref="Gaze.Glance"/>.</param>
    public static void Glance(Vector2 screen, float away, float bow, params ReadOnlySpan<LumoRoleEntity?> people)
    {
        foreach (var person in people)
        {
            if (person is null) continue;
            var place = LumoRay.GetWorldPosByZ(new Vector3(screen, 0), float.Lerp(person.Transform.Position.Z, Camera.Main!.Transform.Position.Z, away));
            person.Object.GetOrAdd<Gaze>().Glance(place, GlanceSeconds, bow);
        }
    }
}
