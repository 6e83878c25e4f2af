using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Puts make-up on a person: pictures on the face, beards and moustaches as things to wear. Tell it first whom, with <see cref="SetRole"/>.</summary>
public sealed class MakeupRoleUnit
{
    private readonly MakeupTools _makeuptools = new();
    private LumoRoleEntity _curRole = null!;
    private MakeupRoleData? _makeupData;
    private bool _isGirlPlayer, _isLoading;

    /// <param name="role">Named after what it is: beards grow on no "Girl".</param>
    /// <param name="makeupData">None to keep what was given before.</param>
    public void SetRole(LumoRoleEntity role, MakeupRoleData? makeupData)
    {
        (_curRole, _makeupData) = (role, makeupData ?? _makeupData);
        _isGirlPlayer = role.Object.Name.Contains("irl", StringComparison.Ordinal);
    }

    /// <summary>Puts on all of the record.</summary>
    public void Load()
    {
        _isLoading = true;
        foreach (var item in _makeupData!.MakeupDataList) SetRoleItem(item);
        _isLoading = false;
        Resources.ReleaseUnused();
    }

    /// <summary>Puts on one choice; hair is dressed like clothes, so it is none of them.</summary>
    public void SetRoleItem(MakeupRoleItemData item)
    {
        switch (item.category)
        {
            case GameMakeupCategory.Eyebrow: SetEyebrow(item); break;
            case GameMakeupCategory.Eyecolor: SetEyeColor(item); break;
            case GameMakeupCategory.Eyelash: SetEyeLash(item); break;
            case GameMakeupCategory.Lipstick: SetLipstick(item); break;
            case GameMakeupCategory.Beard: SetBread(item); break;
            case GameMakeupCategory.Moustache: SetMoustache(item); break;
        }
    }

    public void SetEyeColor(MakeupRoleItemData item) => SetPicture(LumoRoleRendererID.EyeBall, Material.MainTexture, "texture/eyes/girl_eyeball_", item);

    /// <summary>His are always short and dark: every record has some, but those that colour them are hers.</summary>
    public void SetEyeLash(MakeupRoleItemData item)
    {
        if (_isGirlPlayer) SetPicture(LumoRoleRendererID.Eyelash, Material.MainTexture, "texture/eyelash/eyelash_", item);
    }

    /// <summary>His lips keep the colour that is painted on his face, whatever the record says.</summary>
    public void SetLipstick(MakeupRoleItemData item)
    {
        if (_isGirlPlayer) SetPicture(LumoRoleRendererID.Head, "_LayerTex1", "texture/lipstick/lipstick_", item);
    }

    public void SetEyebrow(MakeupRoleItemData item)
    {
        SetPicture(LumoRoleRendererID.EyeBrow, Material.MainTexture, "texture/brow/boy_brow_", item);
        // Her brows have a form and a place of their own.
        if (!_isGirlPlayer) _makeuptools.CheckBrow(item, _curRole);
    }

    public void SetBread(MakeupRoleItemData item) => SetWhiskers("beards", item.index);

    public void SetMoustache(MakeupRoleItemData item) => SetWhiskers("moustache", item.index);

    /// <summary>A hair style in its natural colour.</summary>
    public void SetHair_Girl(MakeupRoleItemData item)
    {
        if (_isGirlPlayer) SetHair("bride_hair", item.index);
    }

    /// <inheritdoc cref="SetHair_Girl"/>
    public void SetHair_Boy(MakeupRoleItemData item)
    {
        if (!_isGirlPlayer) SetHair("boy_hair", item.index);
    }

    /// <param name="role">Somebody with hair.</param>
    /// <param name="pColorIndex">See <see cref="HairColorData"/>; 1 for the natural colour.</param>
    public static void SetHairColor(LumoRoleEntity role, int pColorIndex)
    {
        if (HairColorData.HairOf(role, "hair")?.Material is not { } material || HairColorData.Instance.GetPaintData(pColorIndex) is not { } color) return;
        if (color.replaceHue) HairColorData.Dye(material, color, 0.5f);
        else material.SetColor("_Hue", Color.Clear);
    }

    private void SetHair(string style, int index)
    {
        var role = _curRole;
        role.Dress.Queue.Wear([$"{style}_{index.Padded(3)}_001"], _ =>
        {
            SetHairColor(role, 1);
            Whiskers.Fit(role.Dress);
        });
    }

    private void SetPicture(LumoRoleRendererID part, string property, string path, MakeupRoleItemData item)
    {
        if (_curRole.Body.GetRenderer(part)?.Material is not { } material) return;
        material.SetTexture(property, Resources.Load<Texture>(path + item.index.Padded(3)));
        if (!_isLoading) Resources.ReleaseUnused();
    }

    private void SetWhiskers(string category, int index)
    {
        if (_isGirlPlayer) return;
        var dress = _curRole.Dress;
        if (index == 0) dress.Queue.TakeOff(dress.GetDressIdsByCategory(category));
        else dress.Queue.Wear([$"boy_{category}_{index.Padded(3)}"], _ => Whiskers.Fit(dress));
    }
}
