using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Draws with OpenGL 3.3. Remembers what is set, so that neighbours of one look cost one call each.</summary>
internal sealed unsafe class DesktopGraphics : IGraphicsDevice
{
    private readonly TextureStore _textures;
    private readonly MeshStore _meshes = new();
    private readonly ShaderLibrary _shaders = new();
    private readonly TriangleStream _triangles = new();
    private readonly int _wholeScreen;
    private DrawPass _pass;
    private int _passNumber;
    private ShaderProgram? _program;
    private Material? _material;
    private int _materialVersion;
    private PixelRect _viewport;
    private Material? _flatLook;

    public DesktopGraphics(bool isSmooth)
    {
        _textures = new TextureStore(isSmooth);
        _wholeScreen = _meshes.Create(new Mesh
        {
            Points = [new Vector3(-1, -1, 0), new Vector3(3, -1, 0), new Vector3(-1, 3, 0)], Triangles = [0, 1, 2], Parts = [new MeshPart(0, 3)],
        });
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
    }

    public int DrawCalls { get; set; }

    public int CreateTexture(Texture texture) => Bound(_textures.Create(texture));

    public void UpdateTexture(Texture texture, int x, int y, int width, int height)
    {
        _textures.Update(texture, x, y, width, height);
        _material = null;
    }

    public void FreeTexture(int handle) => _textures.Free(handle);

    public int CreateMesh(Mesh mesh) => _meshes.Create(mesh);

    public void UpdatePoints(int handle, Mesh mesh) => _meshes.UpdatePoints(handle, mesh);

    public void FreeMesh(int handle) => _meshes.Free(handle);

    /// <summary>Making a texture leaves none bound.</summary>
    private int Bound(int texture)
    {
        _material = null;
        return texture;
    }

    public void NextFrame()
    {
        _triangles.NextFrame();
        DrawCalls = 0;
    }

    public void BeginPass(in DrawPass pass)
    {
        _pass = pass;
        _passNumber++;
        // Between frames the graphics library sets things of its own.
        (_program, _material) = (null, null);
        _textures.Bind(pass.Target);
        SetViewport(pass.Viewport);
        // A mirrored view turns every triangle round.
        Rlgl.SetCullFace(pass.IsMirrored ? 0 : 1);
        if (pass.Clear == ClearMode.Nothing) return;
        Rlgl.EnableDepthMask();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(pass.Viewport.X, pass.Viewport.Y, pass.Viewport.Width, pass.Viewport.Height);
        var (c, paint) = (pass.Background, pass.Clear == ClearMode.Color);
        Rlgl.ColorMask(paint, paint, paint, paint);
        Rlgl.ClearColor(Byte(c.R * c.A), Byte(c.G * c.A), Byte(c.B * c.A), Byte(c.A));
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableScissorTest();
    }

    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    private void SetViewport(PixelRect area)
    {
        _viewport = area;
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
    }

    public void DrawMesh(int mesh, MeshPart part, Material material, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones)
    {
        if (_viewport != _pass.Viewport) SetViewport(_pass.Viewport);
        Use(_shaders.Get(material.Shader, !bones.IsEmpty));
        if (_program!.Pass != _passNumber)
        {
            _program.SetPass(_pass);
            _program.Pass = _passNumber;
        }
        Use(material);
        _program.SetPlace(world, bones);
        _meshes.Draw(mesh, part);
        DrawCalls++;
    }

    private void Use(ShaderProgram program)
    {
        if (_program == program) return;
        _program = program;
        _material = null;
        Rlgl.EnableShader(program.Id);
    }

    private void Use(Material material)
    {
        if (_material == material && _materialVersion == material.Version) return;
        _program!.SetMaterial(material, _textures.White, _textures.Clear);
        (_material, _materialVersion) = (material, material.Version);
        Rlgl.EnableDepthTest();
        if (material.IsSeeThrough) Rlgl.DisableDepthMask();
        else Rlgl.EnableDepthMask();
        if (material.IsTwoSided) Rlgl.DisableBackfaceCulling();
        else Rlgl.EnableBackfaceCulling();
    }

    public void DrawTriangles(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices, int texture, in Matrix4x4 view, PixelRect? clip, bool behindThings = false, Material? look = null)
    {
        if (indices.IsEmpty) return;
        BeginFlat(_shaders.Flat);
        if (behindThings) Rlgl.EnableDepthTest();
        _program!.SetView(view);
        if (look != _flatLook) _program.SetValues(_flatLook = look);
        Rlgl.EnableTexture(texture == 0 ? _textures.White : (uint)texture);
        if (clip is { } part)
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(part.X, part.Y, part.Width, part.Height);
        }
        _triangles.Draw(vertices, indices);
        if (clip is not null) Rlgl.DisableScissorTest();
        DrawCalls++;
    }

    public void DrawPicture(Material material)
    {
        BeginFlat(_shaders.GetPicture(material.Shader));
        SetViewport(_pass.Viewport);
        _program!.SetMaterial(material, _textures.White, _textures.Clear);
        _meshes.Draw(_wholeScreen, new MeshPart(0, 3));
        DrawCalls++;
    }

    /// <summary>Flat things cover the whole target, seen from any side, whatever depth says.</summary>
    private void BeginFlat(ShaderProgram program)
    {
        var size = _pass.Target?.Size ?? new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var whole = new PixelRect(0, 0, (int)size.X, (int)size.Y);
        if (_viewport != whole) SetViewport(whole);
        Use(program);
        _material = null;
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
    }

    public void ReadPixels(Texture? source, PixelRect part, Span<byte> pixels) => TextureStore.Read(source, part, pixels);
}
