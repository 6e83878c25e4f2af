using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Passes triangles on that are made anew every frame. Each draw writes behind the last one, and frames take turns with their
/// buffers, so that nothing has to wait for the graphics processor.
/// </summary>
internal sealed unsafe class TriangleStream
{
    private const int VertexBytes = 24 * 65536 * 2, IndexCount = 65536 * 6;

    private readonly (uint Array, uint Vertices, uint Indices)[] _buffers = new (uint, uint, uint)[3];
    private int _current, _vertexEnd, _indexEnd;

    public TriangleStream()
    {
        for (var i = 0; i < _buffers.Length; i++)
        {
            var array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            _buffers[i] = (array, Rlgl.LoadVertexBuffer(null, VertexBytes, true), Rlgl.LoadVertexBufferElement(null, IndexCount * 2, true));
        }
        Rlgl.DisableVertexArray();
    }

    public void NextFrame()
    {
        _current = (_current + 1) % _buffers.Length;
        (_vertexEnd, _indexEnd) = (0, 0);
    }

    public void Draw(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var bytes = vertices.Length * sizeof(FlatVertex);
        if (_vertexEnd + bytes > VertexBytes || _indexEnd + indices.Length > IndexCount) NextFrame();
        var (array, vertexBuffer, indexBuffer) = _buffers[_current];
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        fixed (FlatVertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, bytes, _vertexEnd);
        MeshStore.Attribute(0, 3, Rlgl.FLOAT, false, sizeof(FlatVertex), _vertexEnd);
        MeshStore.Attribute(1, 2, Rlgl.FLOAT, false, sizeof(FlatVertex), _vertexEnd + 12);
        MeshStore.Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(FlatVertex), _vertexEnd + 20);
        fixed (ushort* data = indices) Rlgl.UpdateVertexBufferElements(indexBuffer, data, indices.Length * 2, _indexEnd * 2);
        Rlgl.DrawVertexArrayElements(_indexEnd, indices.Length, null);
        _vertexEnd += bytes;
        _indexEnd += indices.Length;
    }
}
