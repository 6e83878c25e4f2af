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
}
