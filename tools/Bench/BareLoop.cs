/*
 * Draws the scene that the engine holds once more through bare raylib, as the yardstick for the
 * engine's frame time. The constructor reads the main camera and the renderers, so the window must
 * be open and the scene built before it runs. It takes matrices and poses once, and Frame draws
 * those same values each time, so nothing moves here. Meshes are copied into raylib's memory,
 * while textures stay the engine's and only their handles are borrowed.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Raylib_cs;
using EngineMesh = Engine.Mesh;

namespace Bench;

/// <summary>The same meshes with the same shaders, and as many pictures and texts, drawn by plain raylib calls without the engine.</summary>
internal sealed unsafe class BareLoop
{
    private readonly List<(Raylib_cs.Mesh Mesh, Raylib_cs.Material Material, Matrix4x4 World, Vector4[]? Pose)> _things = [];
    /// <summary>
    /// Both compile before the constructor's body runs, from the same sources; the define is what
    /// sets the skinned one apart.
    /// </summary>
    private readonly Shader _stiff = Load(""), _skinned = Load("#define SKINNED\n");
    private readonly Texture2D _atlas;
    private readonly Matrix4x4 _view;
    private readonly Vector3 _eye;

    public BareLoop()
    {
        var camera = Engine.Camera.Main!;
        (_view, _eye) = (camera.View * camera.Projection, camera.Transform.Position);
        _atlas = TextureOf(Resources.Load<Sprite>("album")?.Texture);
        foreach (var renderer in SceneObject.FindAll<Renderer>())
        {
            // A renderer whose mesh is null matches neither case and is left out.
            if (renderer is SkinnedRenderer { Mesh: { } mesh } skinned) Add(renderer, mesh, Pose(skinned));
            else if (renderer is MeshRenderer { Mesh: { } stiff }) Add(renderer, stiff, null);
        }
    }

    private static Shader Load(string define)
    {
        const string Version = "#version 330\n";
        var shader = Raylib.LoadShaderFromMemory(Version + define + Read("light.glsl") + Read("mesh.vert"), Version + Read("light.glsl") + Read("surface.glsl") + Read("Toon.frag") + Read("finish.glsl"));
        // DrawMesh hands the material's texture and colour to the locations in these slots. The
        // shader uses names of its own, which raylib doesn't look up by itself, so they are
        // entered by hand.
        shader.Locs[(int)ShaderLocationIndex.MapAlbedo] = Raylib.GetShaderLocation(shader, "mainTexture");
        shader.Locs[(int)ShaderLocationIndex.ColorDiffuse] = Raylib.GetShaderLocation(shader, "mainColour");
        return shader;
    }

    private static string Read(string file) => new StreamReader(typeof(DesktopPlatform).Assembly.GetManifestResourceStream(file)!).ReadToEnd();

    /// <summary>
    /// Wraps a handle that already exists and uploads nothing. Null gives raylib's default texture
    /// of one white pixel, which leaves the other colours as they are.
    /// </summary>
    private static Texture2D TextureOf(Engine.Texture? texture) => texture is null
        ? new Texture2D { Id = Rlgl.GetTextureIdDefault(), Width = 1, Height = 1, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 }
        : new Texture2D { Id = (uint)texture.Handle, Width = texture.Width, Height = texture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };

    private static Vector4[] Pose(SkinnedRenderer renderer)
    {
        var rows = new List<Vector4>();
        // Writes three vectors for a bone, each a column of its matrix, and drops the fourth
        // column. A shift along x, in M41, so becomes the last number of the bone's first vector.
        foreach (var m in renderer.Pose) rows.AddRange([new(m.M11, m.M21, m.M31, m.M41), new(m.M12, m.M22, m.M32, m.M42), new(m.M13, m.M23, m.M33, m.M43)]);
        return [.. rows];
    }

    private void Add(Renderer renderer, EngineMesh source, Vector4[]? pose)
    {
        var count = source.Points.Length;
        // Missing normals and texture points become zeros, missing colours opaque white. Indices
        // shrink to 16 bits, so a mesh may have at most 65536 points.
        var mesh = new Raylib_cs.Mesh
        {
            VertexCount = count,
            TriangleCount = source.Triangles.Length / 3,
            Vertices = (float*)Copy(source.Points),
            Normals = (float*)Copy(source.Normals ?? new Vector3[count]),
            TexCoords = (float*)Copy(source.TexturePoints ?? new Vector2[count]),
            Colors = (byte*)Copy(source.Colors ?? [.. Enumerable.Repeat(uint.MaxValue, count)]),
            Indices = (ushort*)Copy(Array.ConvertAll(source.Triangles, static i => (ushort)i)),
        };
        if (pose is not null)
        {
            mesh.BoneIds = (byte*)Copy(source.BoneIndices!);
            // A share packs four weights into its bytes, the lowest first: 0x00008080 becomes
            // 128/255, 128/255, 0, 0, or about 0.5 for each of the first two bones.
            mesh.BoneWeights = (float*)Copy(source.BoneShares!.SelectMany(static s => new[] { s & 255, s >> 8 & 255, s >> 16 & 255, s >> 24 }).Select(static s => s / 255f).ToArray());
        }
        // Writes the buffer ids into this local struct, so it has to come before the struct is
        // copied into the list.
        Raylib.UploadMesh(&mesh, false);
        // A default material brings its own array of maps, so things can share a shader and still
        // differ in texture.
        var material = Raylib.LoadMaterialDefault();
        material.Shader = pose is null ? _stiff : _skinned;
        material.Maps[0].Texture = TextureOf(renderer.SharedMaterial?.Texture);
        // System.Numerics keeps a shift in the last row and raylib in the last column, hence the
        // transposing.
        _things.Add((mesh, material, Matrix4x4.Transpose(renderer.Transform.World), pose));
    }

    /// <summary>
    /// The mesh keeps these pointers after the call, and the collector may move a managed array, so
    /// the values go into memory from raylib's own allocator.
    /// </summary>
    private static void* Copy<T>(T[] values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values.AsSpan());
        var memory = Raylib.MemAlloc((uint)bytes.Length);
        bytes.CopyTo(new Span<byte>(memory, bytes.Length));
        return memory;
    }

    public void Frame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Raylib_cs.Color(255, 246, 236, 255));
        Rlgl.EnableDepthTest();
        SetScene(_stiff);
        SetScene(_skinned);
        var (world, pose) = (Raylib.GetShaderLocation(_stiff, "sceneWorld"), Raylib.GetShaderLocation(_skinned, "scenePose"));
        foreach (var thing in _things)
        {
            // Shader values stay until they are set again, so each thing sets its own just before
            // it is drawn. Skinned ones get their pose, three vectors a bone, and no sceneWorld.
            if (thing.Pose is null) Raylib.SetShaderValueMatrix(_stiff, world, thing.World);
            else
                fixed (Vector4* rows = thing.Pose) Raylib.SetShaderValueV(_skinned, pose, rows, ShaderUniformDataType.Vec4, thing.Pose.Length);
            Raylib.DrawMesh(thing.Mesh, thing.Material, thing.World);
        }
        // Pictures and texts have no depth of their own to compare; from here on the later call
        // covers the earlier.
        Rlgl.DisableDepthTest();
        // Five rows of 40, 30 pixels apart: picture 41 lands at (120, 50).
        for (var i = 0; i < 200; i++)
            Raylib.DrawTexturePro(_atlas, new Rectangle(264, 1136, 160, 160), new Rectangle(90 + i % 40 * 30, 20 + i / 40 * 30, 28, 28), Vector2.Zero, 0, Raylib_cs.Color.White);
        for (var i = 0; i < 10; i++) Raylib.DrawText("Wedding number", 100 + i % 5 * 240, 670 + i / 5 * 40, 26, Raylib_cs.Color.White);
        Raylib.EndDrawing();
    }

    private void SetScene(Shader shader)
    {
        var light = LightSettings.Soft;
        Raylib.SetShaderValueMatrix(shader, Raylib.GetShaderLocation(shader, "sceneView"), Matrix4x4.Transpose(_view));
        Set(shader, "sceneEye", _eye);
        Set(shader, "sceneSun", light.Direction);
        Set(shader, "sceneSunColour", light.Sun);
        Set(shader, "sceneSky", light.Sky);
        Set(shader, "sceneGround", light.Ground);
    }

    private static void Set(Shader shader, string name, Vector3 value) =>
        Raylib.SetShaderValue(shader, Raylib.GetShaderLocation(shader, name), value, ShaderUniformDataType.Vec3);
}
