using Engine.Desktop;
using Viewer;

if (ViewerOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine(ViewerOptions.Help);
    return 2;
}
using var platform = new DesktopPlatform(new DesktopSettings { Title = options.Name, Width = options.Width, Height = options.Height, HiddenEdges = options.HiddenEdges })
{
    IsSimulated = options.IsPlayed,
};
if (options.IsLive) Changes.Watch();
using var look = new Look(options, platform);
return look.Run();
