using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Passes triangles on that are made anew every frame. Each draw writes behind the last one, and frames take turns with their
/// buffers, so that nothing has to wait for the graphics processor. They grow with what a frame needs.
/// </summary>
internal sealed unsafe class TriangleStream
{
    private readonly Room[] _rooms = new Room[3];
    private int _current, _vertexEnd, _indexEnd;

    /// <param name="Array">What the graphics library knows both buffers by.</param>
    /// <param name="Vertices">The buffer of corners.</param>
    /// <param name="VertexBytes">As many fit in.</param>
    /// <param name="Indices">The buffer that tells which corners make triangles.</param>
    /// <param name="IndexCount">As many fit in.</param>
    private readonly record struct Room(uint Array, uint Vertices, int VertexBytes, uint Indices, int IndexCount);

    public TriangleStream()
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
        if (_vertexEnd + bytes > _rooms[_current].VertexBytes || _indexEnd + indices.Length > _rooms[_current].IndexCount) Grow(bytes, indices.Length);
        var room = _rooms[_current];
        Rlgl.EnableVertexArray(room.Array);
        Rlgl.EnableVertexBuffer(room.Vertices);
        fixed (FlatVertex* data = vertices) Rlgl.UpdateVertexBuffer(room.Vertices, data, bytes, _vertexEnd);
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
