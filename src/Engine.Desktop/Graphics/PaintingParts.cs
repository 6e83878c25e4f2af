using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Hands a frame to the main processor in parts, so that the other cores paint while this one prepares what follows. The graphics library
/// holds all triangles of parts that aren't painted yet, and keeps that memory afterwards: so only two of them may come together.
/// </summary>
internal sealed unsafe class PaintingParts
{
    private const int CornersAtOnce = 3 * 20_000, AnythingSeen = 0x8C2F, Await = 0x8E13;

    private readonly delegate* unmanaged<void> _flush, _endDependent;
    private readonly delegate* unmanaged<int, uint, void> _ask;
    private readonly delegate* unmanaged<int, void> _endQuestion;
    private readonly delegate* unmanaged<uint, int, void> _beginDependent;

    /// <summary>A question at the end of each part, answered when it is painted; parts take turns with them.</summary>
    private readonly uint[] _questions = new uint[2];
    private readonly bool _canWait;
    private int _corners, _part;

    public PaintingParts(string library)
    {
        _flush = (delegate* unmanaged<void>)ProcessorDrawing.Find(library, "glFlush");
        _ask = (delegate* unmanaged<int, uint, void>)ProcessorDrawing.Find(library, "glBeginQuery");
        _endQuestion = (delegate* unmanaged<int, void>)ProcessorDrawing.Find(library, "glEndQuery");
        _beginDependent = (delegate* unmanaged<uint, int, void>)ProcessorDrawing.Find(library, "glBeginConditionalRender");
        _endDependent = (delegate* unmanaged<void>)ProcessorDrawing.Find(library, "glEndConditionalRender");
        var make = (delegate* unmanaged<int, uint*, void>)ProcessorDrawing.Find(library, "glGenQueries");
        // Windows' own library doesn't have what is younger than itself.
        _canWait = make != null && _ask != null && _endQuestion != null && _beginDependent != null && _endDependent != null;
        if (!_canWait) return;
        fixed (uint* questions = _questions) make(_questions.Length, questions);
        for (var i = 0; i < _questions.Length; i++) Ask(i);
    }

    /// <summary>After each mesh.</summary>
    public void Count(int corners)
    {
        _corners += corners;
        if (_corners < CornersAtOnce) return;
        _corners = 0;
        if (_canWait) Ask(_part);
        _flush();
        if (!_canWait) return;
        _part = 1 - _part;
        AwaitPart(_part);
    }

    /// <summary>Whether anything was seen of nothing: the answer is always no.</summary>
    private void Ask(int part)
    {
        _ask(AnythingSeen, _questions[part]);
        _endQuestion(AnythingSeen);
    }

    /// <summary>
    /// A draw that never happens, because it depends on that answer. Of all ways to wait only this one lets the game's own thread go on,
    /// while the library's waits.
    /// </summary>
    private void AwaitPart(int part)
    {
        _beginDependent(_questions[part], Await);
        Rlgl.DrawVertexArray(0, 3);
        _endDependent();
    }
}
