using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>A graph with the shortest way between any two vertices worked out beforehand.</summary>
public sealed class ApspTable : ApspTable<int, int>;

/// <summary>
/// The same in a quarter of the memory. An edge is 254 long at most, and vertices without an edge count as 255 apart.
/// </summary>
public sealed class IndexedApspTable : ApspTable<byte, ushort>;

/// <summary>
/// The lengths of all edges of a graph and, after <see cref="GeneratePath"/>, the shortest way between any two vertices.
/// Edges can be switched off and on again without losing their length.
/// </summary>
public abstract class ApspTable<TEdge, TVertex> : IGraph
    where TEdge : struct, IBinaryInteger<TEdge>, IMinMaxValue<TEdge>
    where TVertex : struct, IBinaryInteger<TVertex>
{
    private const int NoWay = int.MaxValue;

    // All by [from, to]; the path table holds the first vertex on the way.
    private TEdge[,] _edgeTable = EmptyArray2D<TEdge>.Get;
    private TVertex[,] _pathTable = EmptyArray2D<TVertex>.Get;
    private int[,] _distTable = EmptyArray2D<int>.Get;
    private int[,] _invalidTable = EmptyArray2D<int>.Get;

    public int VertexCount { get; private set; }

    /// <summary>Edges have changed since the last <see cref="GeneratePath"/>: call it before asking for a way.</summary>
    public bool Dirty { get; private set; }

    /// <summary>Starts over with vertices that no edge connects.</summary>
    public void Init(TVertex vertexCount)
    {
        VertexCount = int.CreateChecked(vertexCount);
        if (_pathTable.Length < VertexCount * VertexCount)
            Allocate(2 * VertexCount);

        for (var i = 0; i < VertexCount; i++)
        {
            for (var j = 0; j < VertexCount; j++)
            {
                _edgeTable[i, j] = i == j ? TEdge.Zero : TEdge.MaxValue;
                _invalidTable[i, j] = 0;
            }
        }

        Dirty = true;
    }

    private void Allocate(int size)
    {
        _edgeTable = new TEdge[size, size];
        _pathTable = new TVertex[size, size];
        _distTable = new int[size, size];
        _invalidTable = new int[size, size];
    }

    public void SetEdge(int startIndex, int endIndex, TEdge d, bool twoSide)
    {
        if (_edgeTable[startIndex, endIndex] != d)
        {
            _edgeTable[startIndex, endIndex] = d;
            Dirty |= _invalidTable[startIndex, endIndex] == 0;
        }

        if (twoSide)
            SetEdge(endIndex, startIndex, d, false);
    }

    /// <summary>Switches an edge off until every such mark is taken away again.</summary>
    public void AddInvalidEdge(int startIndex, int endIndex, bool twoSide)
    {
        if (_invalidTable[startIndex, endIndex]++ == 0)
            Dirty |= HasEdge(startIndex, endIndex);

        if (twoSide)
            AddInvalidEdge(endIndex, startIndex, false);
    }

    public void RemoveInvalidEdge(int startIndex, int endIndex, bool twoSide)
    {
        if (--_invalidTable[startIndex, endIndex] == 0)
            Dirty |= HasEdge(startIndex, endIndex);

        if (twoSide)
            RemoveInvalidEdge(endIndex, startIndex, false);
    }

    /// <summary>Switches off every edge of a vertex.</summary>
    public void AddInvalidVertex(int index)
    {
        for (var other = 0; other < VertexCount; other++)
            AddInvalidEdge(other, index, true);
    }

    public void RemoveInvalidVertex(int index)
    {
        for (var other = 0; other < VertexCount; other++)
            RemoveInvalidEdge(other, index, true);
    }

    /// <summary>Works out all ways: the time grows with the cube of the number of vertices.</summary>
    public void GeneratePath()
    {
        for (var i = 0; i < VertexCount; i++)
        {
            for (var j = 0; j < VertexCount; j++)
            {
                _distTable[i, j] = _invalidTable[i, j] > 0 ? NoWay : Length(i, j);
                _pathTable[i, j] = TVertex.CreateTruncating(j);
            }
        }

        for (var middle = 0; middle < VertexCount; middle++)
        {
            for (var start = 0; start < VertexCount; start++)
            {
                if (start != middle && _distTable[start, middle] != NoWay)
                    ImproveWays(start, middle);
            }
        }

        Dirty = false;
    }

    private void ImproveWays(int start, int middle)
    {
        for (var end = 0; end < VertexCount; end++)
        {
            // In 64 bits: the sum of two ways may be too long to be one.
            var length = (long)_distTable[start, middle] + _distTable[middle, end];
            if (end == start || end == middle || length >= _distTable[start, end])
                continue;

            _distTable[start, end] = (int)length;
            _pathTable[start, end] = _pathTable[start, middle];
        }
    }

    /// <summary>The first vertex on the way, which is the end itself where there is no way; -1 outside the table.</summary>
    public int GetNextVertex(int startIndex, int endIndex) =>
        IsInside(startIndex, endIndex) ? int.CreateTruncating(_pathTable[startIndex, endIndex]) : -1;

    /// <summary>The largest number where there is no edge.</summary>
    public int GetEdgeDistance(int startIndex, int endIndex) =>
        IsInside(startIndex, endIndex) ? Length(startIndex, endIndex) : NoWay;

    /// <summary>The largest number where there is no way.</summary>
    public int GetDistance(int startIndex, int endIndex) =>
        IsInside(startIndex, endIndex) ? _distTable[startIndex, endIndex] : NoWay;

    /// <summary>The number of vertices on the way, both ends included.</summary>
    public int GetPathVertexCount(int startIndex, int endIndex)
    {
        if (startIndex == -1)
            return 0;

        // No way is longer than all vertices: the limit ends the walk over a table that was never worked out.
        var count = 1;
        for (var vertex = startIndex; vertex != endIndex && count <= VertexCount; count++)
            vertex = GetNextVertex(vertex, endIndex);

        return count;
    }

    public void QueryVertexs(List<int> vertexs) => vertexs.AddRange(Enumerable.Range(0, VertexCount));

    /// <summary>All edges of a vertex, also those switched off, and one of length 0 to itself.</summary>
    public void QueryEdges(int id, List<GraphEdge> edges)
    {
        for (var end = 0; end < VertexCount; end++)
        {
            if (IsInside(id, end) && HasEdge(id, end))
                edges.Add(new GraphEdge { StartID = id, EndID = end, Length = Length(id, end) });
        }
    }

    private bool IsInside(int start, int end) => start >= 0 && start < VertexCount && end >= 0 && end < VertexCount;

    private bool HasEdge(int start, int end) => Length(start, end) != NoWay;

    private int Length(int start, int end) => int.CreateTruncating(_edgeTable[start, end]);
}
