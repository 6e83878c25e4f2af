using System.Numerics;

namespace Engine.Tests;

public sealed class LittleMemoryTests : IDisposable
{
    private readonly SmallDevice _device = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti-").FullName;

    public void Dispose()
    {
        if (Host.IsRunning) Host.Quit();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void When_memory_runs_out_pictures_that_are_not_shown_make_room_and_no_undrawn_picture_passes_for_a_photograph()
    {
        var platform = new HeadlessPlatform { Graphics = _device };
        Host.Start(platform, new HostSettings { DataFolder = _folder });
        var old = Picture();
        var shown = Picture();
        var first = old.Handle;
        for (var i = 0; i < 3; i++)
        {
            _ = shown.Handle;
            Host.Frame(1 / 60d);
        }
        _ = shown.Handle;
        var photograph = new Texture(8, 8) { IsTarget = true };
        Assert.NotEqual(0, photograph.Handle);
        Assert.Equal((false, true), (_device.Has(first), _device.Has(shown.Handle)));

        // Now everything there is can be seen.
        Assert.Throws<OutOfMemoryException>(() => new Texture(8, 8) { IsTarget = true }.Handle);
        Assert.NotEqual(0, Picture().Handle);
    }

    [Fact]
    public void Pictures_hidden_for_long_free_their_memory_and_are_there_again_when_shown()
    {
        Host.Start(new HeadlessPlatform { Graphics = _device }, new HostSettings { DataFolder = _folder });
        var (hidden, shown) = (Picture(), Picture());
        var first = hidden.Handle;
        for (var i = 0; i < 700; i++)
        {
            _ = shown.Handle;
            Host.Frame(1 / 60d);
        }
        Texture.ReleaseHidden();
        Assert.Equal((false, true), (_device.Has(first), _device.Has(shown.Handle)));
        Assert.True(_device.Has(hidden.Handle));
    }

    /// <summary>Its number there would be that of somebody else's texture here.</summary>
    [Fact]
    public void A_texture_that_finds_no_room_on_another_device_is_not_taken_for_one_that_did()
    {
        var mine = new Texture(8, 8) { IsTarget = true };
        foreach (var device in new[] { new SmallDevice(), _device })
        {
            Host.Start(new HeadlessPlatform { Graphics = device }, new HostSettings { DataFolder = _folder });
            Texture[] others = [new(8, 8) { IsTarget = true }, new(8, 8) { IsTarget = true }];
            if (device != _device) Assert.NotEqual(0, mine.Handle);
            else Assert.DoesNotContain(0, others.Select(static o => o.Handle));
        }
        Assert.Throws<OutOfMemoryException>(() => mine.Handle);
        Assert.Throws<OutOfMemoryException>(() => mine.Handle);
    }

    /// <summary>Where no graphics card draws, what rests is kept in textures.</summary>
    [Fact]
    public void A_room_that_finds_no_memory_to_be_kept_in_is_drawn_all_the_same()
    {
        _device.IsMainProcessor = true;
        Host.Start(new HeadlessPlatform { Graphics = _device }, new HostSettings { DataFolder = _folder });
        Texture[] others = [new(8, 8) { IsTarget = true }, new(8, 8) { IsTarget = true }];
        Assert.DoesNotContain(0, others.Select(static o => o.Handle));
        new SceneObject("Camera").Add<Camera>().Transform.LocalPosition = new Vector3(0, 0, 3);
        new SceneObject("Room").Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [new Material("Flat")]));
        for (var i = 0; i < 20; i++)
        {
            _device.Draws = 0;
            Host.Frame(1 / 60d);
            Assert.True(_device.Draws > 0, $"Nothing is seen in frame {i}");
        }
        GC.KeepAlive(others);
    }

    private static Texture Picture() => new(8, 8, static () => new byte[8 * 8 * 4]);

    /// <summary>Has room for two textures of more than one pixel.</summary>
    private sealed class SmallDevice : IGraphicsDevice
    {
        private readonly HashSet<int> _large = [];
        private int _last;

        public bool IsMainProcessor { get; set; }

        /// <summary>Of meshes, into the window.</summary>
        public int Draws { get; set; }

        private bool _isWindow;

        public int CreateTexture(Texture texture)
        {
            if (texture.Width > 1 && _large.Count == 2) throw new OutOfMemoryException();
            if (texture.Width > 1) _large.Add(_last + 1);
            return ++_last;
        }

        public bool Has(int handle) => _large.Contains(handle);

        public void FreeTexture(int handle) => _large.Remove(handle);

        public void UpdateTexture(Texture texture, int x, int y, int width, int height) { }

        public int CreateMesh(Mesh mesh) => 1;

        public void UpdatePoints(int handle, Mesh mesh) { }

        public void FreeMesh(int handle) { }

        public void BeginPass(in DrawPass pass) => _isWindow = (pass.Target?.Handle ?? 0) == 0;

        public void DrawMesh(int mesh, MeshPart part, Material material, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones) => Draws += _isWindow ? 1 : 0;

        public void DrawTriangles(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices, int texture, in Matrix4x4 view, PixelRect? clip, bool behindThings = false, Material? look = null) { }

        public void DrawPicture(Material material) { }

        public void ReadPixels(Texture? source, PixelRect part, Span<byte> pixels) => pixels.Clear();
    }
}
