using System.Collections;
using System.Threading.Tasks;
using Engine;
using Game.Jobs;

namespace Game.Stage;

/// <summary>
/// Small portraits of the couples, for cards and buttons. Pictures of a face, its eyes, and everything worn lie on each other, so that a
/// new hair style or beard shows at once.
/// </summary>
public static class FacePictures
{
    private const int Size = 160, Grounds = 5;

    /// <summary>How light undyed whiskers were when they were photographed.</summary>
    private const float Undyed = 160 / 255f;

    /// <summary>Red of the lightest skin. Below a beard that is offered it is nearer to that by this share: on dark skin the form would be lost.</summary>
    private const float LightSkin = 0.95f, Lighter = 0.6f;

    /// <summary>Of a portrait: the head with its hair.</summary>
    private static readonly PixelRect Whole = new(0, 0, Size, Size), Head = new(10, 20, 140, 140);

    /// <summary>By their layers, and what is seen of them. Nobody keeps a portrait that is not on the screen.</summary>
    private static readonly Dictionary<(string, PixelRect), WeakReference<Sprite>> Made = [];

    /// <summary>How many other threads are making now.</summary>
    private static int _inWork;

    public static Sprite Of(GameRoleDB person) => Lay([.. Layers(person)], Whole);

    /// <summary>A routine that makes the portraits of a crowd before it shows, one after another, while somebody watches something else.</summary>
    /// <param name="people">Whoever comes first is ready first.</param>
    /// <param name="kept">The portraits last as long as this list.</param>
    public static IEnumerator GetReady(IEnumerable<GameRoleDB> people, List<Sprite> kept)
    {
        foreach (var person in people)
        {
            var portrait = Of(person);
            kept.Add(portrait);
            do yield return null;
            while (Volatile.Read(ref _inWork) > 0);
            _ = portrait.Texture.Handle;
            yield return null;
        }
    }

    /// <summary>How somebody would look with other hair, from near and without a ground. In a coloured top: white clothes would be lost on a card.</summary>
    public static Sprite WithHair(GameRoleDB person, string hair) => Lay([.. Layers(person, hair).Skip(1)], Head);

    /// <summary>How somebody would look with this make-up: a part of the face from close by, in their own skin.</summary>
    /// <returns>None for what isn't on a face.</returns>
    public static Sprite? WithMakeUp(GameRoleDB person, MakeupRoleItemData item)
    {
        var part = item.category switch
        {
            GameMakeupCategory.Eyecolor => "eye",
            GameMakeupCategory.Eyelash => "lashes",
            GameMakeupCategory.Lipstick => "lips",
            GameMakeupCategory.Eyebrow => "brow",
            GameMakeupCategory.Beard => "beard",
            GameMakeupCategory.Moustache => "moustache",
            _ => null,
        };
        if (part is null) return null;
        if (part is "beard" or "moustache") return Lay([.. WhiskersFromNear(person, part, item.index)], Whole);
        List<string> layers = [$"near/{part}_skin_{Skin(person)}"];
        if (part is "lashes" or "brow" && person.MakeUpData.GetItemData(GameMakeupCategory.Eyecolor) is { index: > 0 } eyes) layers.Add($"near/{part}_eyes_{eyes.index.Padded(3)}");
        if (item.index > 0) layers.Add($"near/{part}_{item.index.Padded(3)}" + (part == "brow" ? BrowColor(person, person.CharacterHairDatas) : ""));
        return Lay(layers, Whole);
    }

    private static IEnumerable<string> WhiskersFromNear(GameRoleDB person, string part, int number)
    {
        var skin = SkinColor(person);
        var light = float.Lerp(skin.R, LightSkin, Lighter) / skin.R;
        yield return "near/ground";
        yield return $"near/{part}_skin{Whiskers.Hex(skin * new Color(light, light, light))}";
        if (number > 0) yield return $"near/{part}_{number.Padded(3)}{Whiskers.ColorBelow(person.CharacterHairDatas, skin)}";
    }

    private static int Skin(GameRoleDB person) => HomeCategoryExtend.SkinTone(SkinIndex(person));

    private static int SkinIndex(GameRoleDB person) => person.CharacterHomeDatas.Find(static h => h.category.IsSkin())?.index ?? 0;

    /// <summary>Only men's take the hair's.</summary>
    private static string BrowColor(GameRoleDB person, IEnumerable<string> hair) =>
        Whiskers.BrowsBelow(hair, SkinColor(person));

    private static Color SkinColor(GameRoleDB person) => HomeCategory.SkinColor_Boy.SkinColor(SkinIndex(person)) ?? Color.White;

    /// <param name="names">One may end in the colour, as #RRGGBB, that its undyed picture takes.</param>
    /// <param name="part">Of the whole.</param>
    private static Sprite Lay(List<string> names, PixelRect part)
    {
        var key = (string.Join(' ', names), part);
        if (Made.TryGetValue(key, out var known) && known.TryGetTarget(out var portrait)) return portrait;
        List<(Texture Picture, Color? Dye)> layers = [];
        foreach (var name in names)
        {
            var end = name.IndexOf('#', StringComparison.Ordinal);
            if (Resources.Load<Texture>("faces/" + (end < 0 ? name : name[..end])) is { } layer) layers.Add((layer, end < 0 ? null : Color.Hex(name[end..])));
        }
        // Begun at once on another thread: a calendar opens with a dozen of them.
        Interlocked.Increment(ref _inWork);
        Task<byte[]>? ahead = Task.Run(() =>
        {
            try
            {
                return Blend(layers);
            }
            finally
            {
                Interlocked.Decrement(ref _inWork);
            }
        });
        var whole = new Texture(Size, Size, () => Interlocked.Exchange(ref ahead, null)?.GetAwaiter().GetResult() ?? Blend(layers)) { HasMipmaps = true };
        portrait = new Sprite(whole, part);
        Made[key] = new WeakReference<Sprite>(portrait);
        return portrait;
    }

    /// <summary>From the back to the front.</summary>
    private static IEnumerable<string> Layers(GameRoleDB person, string? otherHair = null)
    {
        var worn = otherHair is null ? person.CharacterHairDatas : [otherHair];
        var role = person.roleID == GameRoleID.Girl ? "girl" : "boy";
        var shape = person.CharacterHomeDatas.FindLast(static h => !h.category.IsSkin())?.index ?? 0;
        var skin = Skin(person);
        yield return $"ground_{(shape * 2 + skin) % Grounds}";
        foreach (var hair in worn) yield return hair + "_behind";
        yield return $"{role}_{shape}_{skin}";
        if (MakeUp(GameMakeupCategory.Eyecolor) is { } eyes) yield return $"{role}_eyes_{eyes}";
        if (role == "boy") yield return $"boy_brow_{MakeUp(GameMakeupCategory.Eyebrow) ?? "001"}{BrowColor(person, worn)}";
        foreach (var clothes in otherHair is null ? Clothes(person, role) : [role == "girl" ? "girl_top_007" : "boy_top_004"]) yield return clothes;
        if (MakeUp(GameMakeupCategory.Beard) is { } beard && role == "boy") yield return $"boy_beards_{beard}{Whiskers.ColorBelow(worn, SkinColor(person))}";
        if (MakeUp(GameMakeupCategory.Moustache) is { } moustache && role == "boy") yield return $"boy_moustache_{moustache}{Whiskers.ColorBelow(worn, SkinColor(person))}";
        foreach (var hair in worn) yield return hair;

        // Number 0 is none.
        string? MakeUp(GameMakeupCategory category) =>
            person.MakeUpData.GetItemData(category) is { index: > 0 } item ? item.index.Padded(3) : null;
    }

    /// <summary>What a coat covers lies below it; trousers and shoes are out of the picture.</summary>
    private static IEnumerable<string> Clothes(GameRoleDB person, string role)
    {
        foreach (var part in (string[])["_dress_", "_suit_", "_top_", "_outfitter_"])
            if (person.CharacterBasicDressDatas.Find(id => id.Contains(part, StringComparison.Ordinal)) is { } clothes) yield return clothes;
        // Who only comes for the wedding has no everyday clothes.
        if (person.CharacterBasicDressDatas.Count == 0) yield return role == "girl" ? "girl_top_011" : "boy_top_002";
    }

    /// <summary>Straight alpha.</summary>
    private static byte[] Blend(List<(Texture Picture, Color? Dye)> layers)
    {
        var whole = new byte[Size * Size * 4];
        foreach (var (layer, dye) in layers)
        {
            var pixels = dye is { } color ? Dyed(layer.PixelsToUpload, color) : layer.PixelsToUpload;
            for (var i = 0; i < whole.Length; i += 4)
            {
                int above = pixels[i + 3];
                if (above == 0) continue;
                var below = whole[i + 3] * (255 - above) / 255;
                for (var c = i; c < i + 3; c++) whole[c] = (byte)((pixels[c] * above + whole[c] * below) / (above + below));
                whole[i + 3] = (byte)(above + below);
            }
        }
        return whole;
    }

    private static byte[] Dyed(byte[] pixels, Color color)
    {
        float[] share = [color.R / Undyed, color.G / Undyed, color.B / Undyed, 1];
        return [.. pixels.Select((p, i) => (byte)MathF.Min(p * share[i % 4], 255))];
    }
}
