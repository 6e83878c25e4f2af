using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>The skin below the foam, and where lumps can stand on it.</summary>
public sealed partial class SpaLather
{
    /// <summary>Half the width and height of what an open eye leaves free, in metres.</summary>
    private static readonly Vector2 EyeSize = new(0.044f, 0.042f);

    private Relief? _skin;

    /// <summary>Finds out where lumps can stand on this face.</summary>
    /// <param name="head">As it is posed now. Whatever the mouth says, foam lies round closed lips, not in between.</param>
    /// <param name="worn">The same, of all hair on the head: foam lies on it, too.</param>
    /// <param name="isCloth">Scarves and turbans are no hair: foam keeps off them.</param>
    public void Measure(MeshCollider head, List<MeshCollider> worn, bool isCloth)
    {
        var lumps = new List<Lump>();
        var said = _jaw.LocalPosition;
        _jaw.LocalPosition = ClosedJaw;
        head.TakePose();
        var (skin, strands) = (new Relief(Transform, [head]), new Relief(Transform, worn));
        _skin = skin;
        var back = Vector3.Normalize(Transform.ToWorld(Vector3.Zero) - Transform.ToWorld(Vector3.UnitZ));
        foreach (var (wanted, share) in isCloth ? LatherPlaces.BelowCloth : LatherPlaces.OfFace)
        {
            var place = wanted;
            var size = share * Chance.Between(Least, Largest);
            var lump = new Lump { Full = size, Turn = Chance.Between(-25, 25), Frame = share < Little ? 1 : Chance.Next(2, 4), Tint = Chance.One(Lump.Tints) };
            if (!isCloth && place.Y > SpaFacePoints.Eye.Y && strands.At(place) is var hair && hair > skin.At(place))
            {
                lumps.Add(lump with { Place = new Vector3(place, hair) });
                continue;
            }
            for (var moved = 0; moved < Moves && (skin.At(place) < 0 || IsNearCloth(place)); moved++) place -= Move * Vector2.Normalize(place - Middle);
            for (var moved = 0; moved < Moves && IsOnCheek(place) && FindRoom(place, size / 2) + Over < size / 2; moved++) place.X -= Move * MathF.Sign(place.X);
            if (IsNearCloth(place) || !head.Raycast(From(place), out var hit, 1)) continue;
            if (place.Y < SpaFacePoints.Eye.Y) size = MathF.Min(size, 2 * (FindRoom(place, size / 2) + Over));
            if (size < Smallest * Least) continue;
            var shadow = -Vector3.Dot(hit.Normal, back) > Turned ? 2 * FindRoom(place + size * Lump.Below, size * LargestShadow / 2) / size : 0;
            (lump.Place, lump.Tint) = (Transform.ToLocal(hit.Point), Lump.Shade(lump.Tint, -Vector3.Dot(hit.Normal, back), hit.Normal.Y));
            (lump.Full, lump.Shadow, lump.Chin) = (size, shadow, LatherPlaces.ShareOfJaw(place));
            (lump.Film, lump.FilmSize, lump.IsOnStillSkin) = (hit.TexturePoint, size * Hidden * hit.TextureSpread, size > Crumb * Least && !LatherPlaces.IsUneven(place));
            lumps.Add(lump);
        }
        _jaw.LocalPosition = said;
        head.TakePose();
        lumps.RemoveAll(lump => lumps.Count(other => IsBeside(lump, other)) <= Support || (lump.Full < Crumb * Least && !lumps.Exists(lump.HangsOn)));
        // They come last, and so lie on top: on large lumps only, for none may hang below the nose.
        var bubbles = lumps.Where(static lump => lump.Full > 0.7f * Least).Where(static (_, i) => i % Bubbles == Bubbles / 2).Select(static lump => lump with { Full = Chance.Between(LeastBubble, LargestBubble), Frame = 0, Turn = 0, Tint = Color.White, FilmSize = Vector2.Zero, IsOnStillSkin = false });
        for (var i = 0; i < lumps.Count; i++) lumps[i] = lumps[i] with { Tint = lumps[i].Tint * Lump.ShadeInHeap(FindSide(lumps[i])) };
        _lumps = [.. lumps, .. bubbles];

        // Where it lies from the middle of the foam around it.
        Vector2 FindSide(Lump lump)
        {
            var (sum, count) = (Vector3.Zero, 0);
            foreach (var other in lumps)
                if (Vector3.Distance(other.Place, lump.Place) < Around) (sum, count) = (sum + other.Place, count + 1);
            return (lump.Place - sum / count).AsVector2() / Around;
        }

        bool IsNearCloth(Vector2 place)
        {
            if (!isCloth || place.Y < SpaFacePoints.Eye.Y || skin.At(place) < 0) return false;
            var (aside, up) = (new Vector2(MathF.Sign(place.X) * NearCloth, 0), new Vector2(0, NearCloth));
            return strands.At(place + up) > skin.At(place) || strands.At(place + aside) > skin.At(place) || strands.At(place + (aside + up) * 0.8f) > skin.At(place);
        }

        static bool IsOnCheek(Vector2 place) => place.Y < SpaFacePoints.Eye.Y && MathF.Abs(place.X) > Inner;

        // How far it is to where the skin ends, or hair lies on it.
        float FindRoom(Vector2 place, float most)
        {
            for (var far = 0f; far < most; far += Move)
                for (var way = 0; way < Ways; way++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * way / Ways);
                    var at = place + far * new Vector2(cos, sin);
                    if (skin.At(at) < Front || strands.At(at) > skin.At(at)) return far;
                }
            return most;
        }

        Ray From(Vector2 place) => new(Transform.ToWorld(new Vector3(place, Before)), back);
    }

    /// <summary>The skin below a place, seen from before the face; none beyond its edge. In metres from the head's bone.</summary>
    public Vector3? FindSkin(Vector2 place)
    {
        if (_skin?.At(place) is { } height && height > Front) return new Vector3(place, height);
        // Eyes may have been open when it was measured.
        var eye = SpaFacePoints.Eye;
        return ((new Vector2(MathF.Abs(place.X), place.Y) - eye.AsVector2()) / EyeSize).Length() < 1 ? new Vector3(place, eye.Z) : null;
    }
}
