using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Passes triangles on that are made anew every frame. Each draw writes behind the last one, and frames take turns with their
/// buffers, so that nothing has to wait for the graphics processor. They grow with what a frame needs.
/// </summary>
internal sealed unsafe class TriangleStream
{
    /// <summary>Room for the largest single draw. Frames that need more take the next buffers, too.</summary>
    private const int VertexBytes = 24 * 65536, IndexCount = 65536 * 3;

    private readonly (uint Array, uint Vertices, uint Indices)[] _buffers = new (uint, uint, uint)[3];
    private int _current, _vertexEnd, _indexEnd;

    /// <summary>Each at its first use: the library wipes megabytes for them, and a first picture needs only one.</summary>
    private static (uint Array, uint Vertices, uint Indices) MakeBuffers()
    {
        for (var i = 0; i < _rooms.Length; i++) _rooms[i] = Make(1 << 19, 1 << 16);
        Rlgl.DisableVertexArray();
    }

    private static Room Make(int vertexBytes, int indexCount)
    {
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        return new Room(array, Rlgl.LoadVertexBuffer(null, vertexBytes, true), vertexBytes, Rlgl.LoadVertexBufferElement(null, indexCount * 2, true), indexCount);
    }

    public void NextFrame()
    {
        _current = (_current + 1) % _rooms.Length;
        (_vertexEnd, _indexEnd) = (0, 0);
    }

    public void Draw(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var bytes = vertices.Length * sizeof(FlatVertex);
        if (_vertexEnd + bytes > VertexBytes || _indexEnd + indices.Length > IndexCount) NextFrame();
        if (_buffers[_current].Array == 0) _buffers[_current] = MakeBuffers();
        var (array, vertexBuffer, indexBuffer) = _buffers[_current];
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        fixed (FlatVertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, bytes, _vertexEnd);
        MeshStore.Attribute(0, 3, Rlgl.FLOAT, false, sizeof(FlatVertex), _vertexEnd);
        MeshStore.Attribute(1, 2, Rlgl.FLOAT, false, sizeof(FlatVertex), _vertexEnd + 12);
        MeshStore.Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(FlatVertex), _vertexEnd + 20);
        fixed (ushort* data = indices) Rlgl.UpdateVertexBufferElements(room.Indices, data, indices.Length * 2, _indexEnd * 2);
        Rlgl.DrawVertexArrayElements(_indexEnd, indices.Length, null);
        _vertexEnd += bytes;
        _indexEnd += indices.Length;
    }

    /// <summary>What was drawn from the old buffers stays valid: the graphics library keeps them until it is done.</summary>
    private void Grow(int bytes, int indices)
    {
        var old = _rooms[_current];
        Rlgl.UnloadVertexArray(old.Array);
        Rlgl.UnloadVertexBuffer(old.Vertices);
        Rlgl.UnloadVertexBuffer(old.Indices);
        _rooms[_current] = Make(Math.Max(old.VertexBytes, _vertexEnd + bytes) * 2, Math.Max(old.IndexCount, _indexEnd + indices) * 2);
        (_vertexEnd, _indexEnd) = (0, 0);
    }
}
