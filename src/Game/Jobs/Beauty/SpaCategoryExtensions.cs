namespace Game.Jobs;

public static class SpaCategoryExtensions
{
    /// <summary>The bride's steps.</summary>
    public static readonly SpaCategory[] girl_Category =
        [SpaCategory.Cleanser, SpaCategory.Mask, SpaCategory.Steam, SpaCategory.Concealer, SpaCategory.Perfume];

    /// <summary>The groom's steps.</summary>
    public static readonly SpaCategory[] boy_Category =
        [SpaCategory.Cleanser_Boy, SpaCategory.Pimple, SpaCategory.Nosestrip, SpaCategory.Pouch, SpaCategory.Steam_Boy];

    /// <summary>The key that a task's target lists; empty for what is no step of its own.</summary>
    public static string GetTypeName(this SpaCategory step) =>
        step is > SpaCategory.None and <= SpaCategory.Steam_Boy ? step.ToString().ToLowerInvariant() : "";

    public static string GetTaskSpriteName(this SpaCategory step) => step switch
    {
        SpaCategory.Cleanser => "UI/spa/girl_icon_facialcleanser",
        SpaCategory.Mask => "UI/spa/girl_icon_creammask",
        SpaCategory.Pimple => "UI/spa/girl_icon_acnepopper",
        SpaCategory.Nosestrip => "UI/spa/boy_icon_cleansingstrip",
        SpaCategory.Steam => "UI/spa/girl_icon_face_steamer",
        SpaCategory.Pouch => "UI/spa/boy_icon_eyedarkcircleremover",
        SpaCategory.Concealer => "UI/spa/boy_icon_concealer",
        SpaCategory.Perfume => "UI/spa/girl_icon_perfume",
        SpaCategory.Cleanser_Boy => "UI/spa/boy_icon_facialcleanser",
        SpaCategory.Steam_Boy => "UI/spa/boy_icon_face_steamer",
        _ => "null",
    };

    /// <summary>The icon on the step bar; empty for what has no entry there and no task.</summary>
    public static string GetSpriteName_Normal(this SpaCategory step) => step switch
    {
        SpaCategory.Mix => GetSpriteName_Normal(SpaCategory.Steam),
        SpaCategory.Mix_Boy => GetSpriteName_Normal(SpaCategory.Steam_Boy),
        > SpaCategory.None and <= SpaCategory.Steam_Boy => "spa_category/" + step.GetTaskSpriteName()["UI/spa/".Length..],
        _ => "",
    };

    /// <summary>The template with the step's tools; empty for none.</summary>
    public static string GetPlantName(this SpaCategory step) => step switch
    {
        SpaCategory.Cleanser => "spa_plant/cleaner",
        SpaCategory.Cleanser_Boy => "spa_plant/cleaner_boy",
        (> SpaCategory.None and <= SpaCategory.Steam_Boy) or SpaCategory.Mix or SpaCategory.Mix_Boy => "spa_plant/" + step.ToString().ToLowerInvariant(),
        _ => "",
    };

    /// <summary>The picture of what is wrong with a face before the step; empty for none.</summary>
    public static string GetMaskName(this SpaCategory step, bool isGirl) => (step, isGirl) switch
    {
        (SpaCategory.Cleanser or SpaCategory.Cleanser_Boy, true) => "Spa/cleanser_002",
        (SpaCategory.Cleanser or SpaCategory.Cleanser_Boy, false) => "Spa_boy/stains",
        (SpaCategory.Mask, true) => "Spa/mask_004",
        (SpaCategory.Mask, false) => "Spa_boy/mask",
        (SpaCategory.Nosestrip, true) => "Spa/noseStrip_001",
        (SpaCategory.Nosestrip, false) => "Spa_boy/noseStrip_001",
        (SpaCategory.Steam or SpaCategory.Steam_Boy, true) => "Spa/steam_001",
        (SpaCategory.Steam or SpaCategory.Steam_Boy, false) => "Spa_boy/steam_001",
        (SpaCategory.Pouch, true) => "Spa/pouch_001",
        (SpaCategory.Pouch, false) => "Spa_boy/eyebags",
        (SpaCategory.Concealer, true) => "Spa/concealer",
        (SpaCategory.Concealer, false) => "Spa_boy/freckle",
        _ => "",
    };

    /// <summary>Where the step's paint lies among the layers of a face.</summary>
    public static int GetPaintLayer(this SpaCategory step) => (int)step + 300;

    /// <summary>The entry below on the step bar.</summary>
    public static SpaCategory GetNext(this SpaCategory step) => step switch
    {
        SpaCategory.Cleanser => SpaCategory.Mask,
        SpaCategory.Mask => SpaCategory.Mix,
        SpaCategory.Cleanser_Boy => SpaCategory.Pimple,
        SpaCategory.Pimple => SpaCategory.Mix_Boy,
        _ => SpaCategory.None,
    };
}
