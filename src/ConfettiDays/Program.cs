using ConfettiDays;
using Engine;
using Engine.Desktop;

var settings = GameFolders.Settings;
using var platform = new DesktopPlatform(new DesktopSettings { Title = settings.ProductName });
Host.Start(platform, settings);
Registrations.Run();
if (SceneHost.Names.Any()) SceneHost.Load(0);
platform.Run();
