using ConfettiDays;
using Engine;
using Engine.Desktop;
using Viewer;

if (ViewerOptions.Read(args) is not { } options)
{
    Console.Error.WriteLine("view NAME [--size 1366x768] [--frames N] [--tap X,Y@FRAME] [--drag X,Y-X,Y@FRAME] [--out FILE.png]");
    return 2;
}
using var platform = new DesktopPlatform(new DesktopSettings { Title = options.Name, Width = options.Width, Height = options.Height });
Host.Start(platform, GameFolders.Settings);
Registrations.Run();
Gallery.Register();
Wardrobe.Register();
if (!Stage.Show(options.Name, platform))
{
    Console.Error.WriteLine($"There is no scene or template {options.Name}");
    return 1;
}
if (options.Frames == 0)
{
    platform.Run();
    return 0;
}
var frame = 0;
platform.InputFrom = input => Gesture.Apply(options.Gestures, frame, options.Height, input);
Time.TargetFrameRate = 0;
for (; frame < options.Frames && !Host.QuitAsked; frame++)
{
    // Two pictures: what the first one prepares, such as letters, the second one shows.
    Host.DrawsFrames = frame >= options.Frames - 2 || options.Out.Length == 0;
    platform.Frame(1 / 60d, frame == options.Frames - 1 && options.Out.Length > 0 ? () => Picture.Save(options.Out) : null);
}
return 0;
