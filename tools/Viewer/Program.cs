using Engine.Desktop;
using Viewer;

if (ViewerOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine(ViewerOptions.Help);
    return 2;
}
var window = new DesktopSettings { Title = options.Name, Width = options.Width, Height = options.Height, HiddenEdges = options.HiddenEdges };
// Pictures show what players with a graphics processor see; the few that are drawn take no time.
if (options.Out.Length > 0) window = window with { IsSmooth = !options.IsPlain };
using var platform = new DesktopPlatform(window)
{
    IsSimulated = options.IsPlayed,
};
if (options.IsLive) Changes.Watch();
using var look = new Look(options, platform);
return look.Run();
