namespace Engine;

/// <summary>Tells the resources how model and picture files are read.</summary>
internal static class DrawingLoaders
{
    public static void Add()
    {
        Resources.AddLoader<Texture>(PictureFile.Endings, static (file, _) => PictureFile.Open(file));
        Resources.AddLoader<SceneObject>([".glb"], ModelFile.Read);
    }
}
