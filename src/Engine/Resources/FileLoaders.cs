namespace Engine;

/// <summary>Tells the resources how models, clips, pictures and sounds are read.</summary>
internal static class FileLoaders
{
    public static void Add()
    {
        Resources.AddLoader<Texture>(PictureFile.Endings, static (file, _) => PictureFile.Open(file));
        Resources.AddLoader<SceneObject>([".glb"], ModelFile.Read);
        Resources.AddLoader<ClipFile>([".glb"], ClipFile.Read);
        Resources.AddLoader<AnimationClip>([".glb"], ClipFile.ReadOne);
        Resources.AddLoader<AudioClip>(AudioClip.Endings, AudioClip.Read);
        Resources.AddLoader<AnimationController>([".txt"], ControllerFile.Read);
    }
}
