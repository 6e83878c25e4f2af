using System.Numerics;
using System.Text;
using Raylib_cs;
using static Raylib_cs.Raylib;

/// <summary>Dresses people from their separate files, poses them and draws them with soft shadows.</summary>
unsafe class Stage
{
    const int ShadowSize = 2048, Sharp = 2;          // pictures are drawn larger and scaled down
    static readonly Vector3 Sun = Vector3.Normalize(new(-.55f, .85f, .75f));
    readonly string folder;
    readonly Shader shader = LoadShaderFromMemory(Shaders.Vertex, Shaders.Fragment);
    readonly Dictionary<string, Model> models = [];
    readonly Dictionary<string, Color> skins = [];
    readonly List<Image> pictures = [];
    readonly Model floor = LoadModelFromMesh(GenMeshCylinder(2.5f, .04f, 128));
    readonly RenderTexture2D shadow = NewShadow();
    readonly ModelAnimation* clips = null;
    readonly int clipCount;

    public Stage(string folder)
    {
        this.folder = folder;
        floor.Materials[0].Shader = shader;
        floor.Materials[0].Maps[0].Color = new Color(222, 194, 186, 255);
        string motions = $"{folder}/motions.glb";                  // without clips everybody stands at rest
        if (!File.Exists(motions)) return;
        fixed (byte* name = Encoding.UTF8.GetBytes(motions + "\0"))
        fixed (int* count = &clipCount) clips = LoadModelAnimations((sbyte*)name, count);
    }

    static RenderTexture2D NewShadow()
    {
        var target = new RenderTexture2D { Id = Rlgl.LoadFramebuffer() };
        target.Texture.Width = target.Texture.Height = ShadowSize;
        Rlgl.EnableFramebuffer(target.Id);
        target.Depth.Id = Rlgl.LoadTextureDepth(ShadowSize, ShadowSize, false);
        Rlgl.FramebufferAttach(target.Id, target.Depth.Id, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
        return target;
    }

    Model Load(string name)
    {
        if (models.TryGetValue(name, out var model)) return model;
        model = LoadModel($"{folder}/{name}.glb");
        for (int i = 0; i < model.MaterialCount; i++)
        {
            model.Materials[i].Shader = shader;
            var texture = &model.Materials[i].Maps[0].Texture;
            if (texture->Width > 1) { GenTextureMipmaps(texture); SetTextureFilter(*texture, TextureFilter.Anisotropic8X); }
        }
        skins[name] = model.Materials[Math.Min(1, model.MaterialCount - 1)].Maps[0].Color;
        return models[name] = model;
    }

    void Pose(Model model, string clip, float moment)
    {
        for (int i = 0; i < clipCount; i++)
            if (new string(clips[i].Name) == clip)
                UpdateModelAnimationBones(model, clips[i], (int)(moment * clips[i].FrameCount));
    }

    void Draw(Figure figure, bool shadow)
    {
        foreach (string part in figure.Parts)
        {
            if (shadow && part.Contains("veil")) continue;      // tulle hardly throws a shadow
            var model = Load(part);
            Pose(model, figure.Clip, figure.Moment);
            if (part.Contains("_head") || part.Contains("_body"))       // their first material is the skin
                model.Materials[1].Maps[0].Color = figure.Tone is { } tone ? new Color(tone.X, tone.Y, tone.Z) : skins[part];
            DrawModelEx(model, new(figure.X, 0, 0), Vector3.UnitY, figure.Turn, Vector3.One, Color.White);
        }
    }

    public void Show(IEnumerable<Figure> figures, Vector3 eye, Vector3 target, float angle, int width, int height)
    {
        var cast = figures.ToList();
        var sunCamera = new Camera3D(target + Sun * 8, target, Vector3.UnitY, 5.2f, CameraProjection.Orthographic);
        BeginTextureMode(shadow);
        ClearBackground(Color.White);
        BeginMode3D(sunCamera);
        var sunMatrix = Raymath.MatrixMultiply(Rlgl.GetMatrixModelview(), Rlgl.GetMatrixProjection());
        cast.ForEach(figure => Draw(figure, true));
        EndMode3D();
        EndTextureMode();

        SetShaderValueMatrix(shader, GetShaderLocation(shader, "sunMatrix"), sunMatrix);
        SetShaderValue(shader, GetShaderLocation(shader, "eye"), eye, ShaderUniformDataType.Vec3);
        SetShaderValue(shader, GetShaderLocation(shader, "sun"), Sun, ShaderUniformDataType.Vec3);
        SetShaderValue(shader, GetShaderLocation(shader, "sunDepth"), 10, ShaderUniformDataType.Int);
        var paper = LoadRenderTexture(width * Sharp, height * Sharp);
        BeginTextureMode(paper);
        ClearBackground(new Color(249, 225, 234, 255));
        BeginMode3D(new Camera3D(eye, target, Vector3.UnitY, angle, CameraProjection.Perspective));
        Rlgl.ActiveTextureSlot(10);
        Rlgl.EnableTexture(shadow.Depth.Id);
        DrawModel(floor, new(0, -.04f, 0), 1, Color.White);
        cast.ForEach(figure => Draw(figure, false));
        EndMode3D();
        EndTextureMode();
        var image = LoadImageFromTexture(paper.Texture);
        ImageFlipVertical(ref image);
        ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);     // see-through cloth has left holes in the picture's alpha
        ImageResize(ref image, width, height);
        pictures.Add(image);
        UnloadRenderTexture(paper);
    }

    /// <summary>From where each kind of thing looks best: turn, height of the eye (degrees), and the share of the model that counts (bottom, top).</summary>
    static readonly Dictionary<string, (float Turn, float Above)> Views = new()
    {
        ["front"] = (0, 4), ["aside"] = (-28, 12), ["shoes"] = (-32, 30), ["back"] = (155, 10), ["head"] = (-20, 4), ["jewel"] = (-8, 6),
    };

    /// <summary>A thing alone on clear ground, as large as the icon allows, and its white outline beside it as "..._a".</summary>
    public void Icon(string path, string view, string[] parts)
    {
        const int Width = 128, Height = 160, Fine = 4, Rim = 4;
        var (turn, above) = Views[view];
        var look = Matrix4x4.CreateRotationY(-turn * MathF.PI / 180) * Matrix4x4.CreateRotationX(above * MathF.PI / 180);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        var measured = view == "head" ? parts[..1] : parts;
        foreach (string part in measured)
            foreach (var point in Points(Load(part)))
            {
                var seen = Vector3.Transform(point, look);
                low = Vector3.Min(low, seen);
                high = Vector3.Max(high, seen);
            }
        var middle = (low + high) / 2;
        float tall = MathF.Max(high.Y - low.Y, (high.X - low.X) * Height / Width) * (1 + 2f * (Rim + 3) / Width);
        Matrix4x4.Invert(look, out var back);
        Vector3 target = Vector3.Transform(middle, back), eye = Vector3.Transform(middle + new Vector3(0, 0, 6), back);

        var paper = LoadRenderTexture(Width * Fine, Height * Fine);
        var images = new Image[2];
        for (int pass = 0; pass < 2; pass++)                       // on black and on white: their difference is the transparency
        {
            BeginTextureMode(shadow);
            ClearBackground(Color.White);
            EndTextureMode();
            BeginTextureMode(paper);
            ClearBackground(pass == 0 ? Color.Black : Color.White);
            var sunLine = Vector3.Transform(Sun, back);
            SetShaderValue(shader, GetShaderLocation(shader, "eye"), eye, ShaderUniformDataType.Vec3);
            SetShaderValue(shader, GetShaderLocation(shader, "sun"), sunLine, ShaderUniformDataType.Vec3);
            SetShaderValueMatrix(shader, GetShaderLocation(shader, "sunMatrix"), Matrix4x4.Identity);
            SetShaderValue(shader, GetShaderLocation(shader, "sunDepth"), 10, ShaderUniformDataType.Int);
            BeginMode3D(new Camera3D(eye, target, Vector3.UnitY, tall, CameraProjection.Orthographic));
            Rlgl.ActiveTextureSlot(10);
            Rlgl.EnableTexture(shadow.Depth.Id);
            foreach (string part in parts)
            {
                Pose(Load(part), "none", 0);
                DrawModel(Load(part), Vector3.Zero, 1, Color.White);
            }
            EndMode3D();
            EndTextureMode();
            images[pass] = LoadImageFromTexture(paper.Texture);
            ImageFlipVertical(ref images[pass]);
        }
        UnloadRenderTexture(paper);
        Cut(images[0], images[1], Width, Height, Fine, Rim, path);
    }

    static List<Vector3> Points(Model model)
    {
        var points = new List<Vector3>();
        for (int m = 0; m < model.MeshCount; m++)
            for (int i = 0; i < model.Meshes[m].VertexCount; i++)
                points.Add(new(model.Meshes[m].Vertices[3 * i], model.Meshes[m].Vertices[3 * i + 1], model.Meshes[m].Vertices[3 * i + 2]));
        return points;
    }

    /// <summary>Makes the small clear picture from the two large ones, and the ring around it.</summary>
    static void Cut(Image black, Image white, int width, int height, int fine, int rim, string path)
    {
        Color* dark = LoadImageColors(black), light = LoadImageColors(white);
        var cover = new float[width * height];
        var icon = GenImageColor(width, height, Color.Blank);
        var ring = GenImageColor(width, height, Color.Blank);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                float r = 0, g = 0, b = 0, a = 0;
                for (int i = 0; i < fine * fine; i++)
                {
                    int at = (y * fine + i / fine) * width * fine + x * fine + i % fine;
                    a += 255 - (light[at].G - dark[at].G);
                    r += dark[at].R; g += dark[at].G; b += dark[at].B;
                }
                cover[y * width + x] = a / fine / fine / 255;
                if (a > 0)
                    ImageDrawPixel(ref icon, x, y, new Color((byte)MathF.Min(r / a * 255, 255), (byte)MathF.Min(g / a * 255, 255), (byte)MathF.Min(b / a * 255, 255), (byte)(a / fine / fine)));
            }
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                float near = 0;
                for (int v = -rim; v <= rim; v++)
                    for (int u = -rim; u <= rim; u++)
                        if (x + u >= 0 && x + u < width && y + v >= 0 && y + v < height)
                            near = MathF.Max(near, cover[(y + v) * width + x + u] * Math.Clamp(rim + .5f - MathF.Sqrt(u * u + v * v), 0, 1));
                float clear = Math.Clamp(near - cover[y * width + x] * .9f, 0, 1);
                if (clear > .01f)
                    ImageDrawPixel(ref ring, x, y, new Color((byte)255, (byte)255, (byte)255, (byte)(clear * 255)));
            }
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        ExportImage(icon, path + ".png");
        ExportImage(ring, path + "_a.png");
        foreach (var image in new[] { black, white, icon, ring }) UnloadImage(image);
        UnloadImageColors(dark);
        UnloadImageColors(light);
    }

    /// <summary>All pictures so far as one, in rows.</summary>
    public void Save(string path, int columns)
    {
        int width = pictures[0].Width, height = pictures[0].Height, rows = (pictures.Count + columns - 1) / columns;
        var all = GenImageColor(width * columns, height * rows, Color.White);
        for (int i = 0; i < pictures.Count; i++)
            ImageDraw(ref all, pictures[i], new(0, 0, width, height), new(i % columns * width, i / columns * height, width, height), Color.White);
        ImageFormat(ref all, PixelFormat.UncompressedR8G8B8);
        ExportImage(all, path);
    }
}
