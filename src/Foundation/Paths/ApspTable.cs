using System.Numerics;

namespace Skirmish.Foundation;

/// <summary>A graph with precomputed shortest paths between all vertices (all-pairs shortest path).</summary>
public sealed class ApspTable : ApspTable<int, int>;

/// <summary>
/// Like <see cref="ApspTable"/>, but with less memory. Unconnected vertices have the distance 255 instead of <see
/// cref="int.MaxValue"/>, so they count as connected, and edges must be shorter.
/// </summary>
public sealed class IndexedApspTable : ApspTable<byte, ushort>;

/// <summary>
/// The edges of a graph and, after <see cref="GeneratePath"/>, the shortest paths between all vertices. Edges can be disabled
/// temporarily without losing their length.
/// </summary>
public abstract class ApspTable<TEdge, TVertex> : IGraph
    where TEdge : struct, IBinaryInteger<TEdge>, IMinMaxValue<TEdge>
    where TVertex : struct, IBinaryInteger<TVertex>
{
    private const int Unreachable = int.MaxValue;

    // All tables are indexed by [from, to]. The path table contains the next vertex on the path.
    private TEdge[,] _edgeTable = EmptyArray2D<TEdge>.Get;
    private TVertex[,] _pathTable = EmptyArray2D<TVertex>.Get;
    private int[,] _distTable = EmptyArray2D<int>.Get;
    private int[,] _invalidTable = EmptyArray2D<int>.Get;

    public int VertexCount { get; private set; }

    /// <summary>True if edges have changed since the last call of <see cref="GeneratePath"/>, so that paths are outdated.</summary>
    public bool Dirty { get; private set; }

    /// <summary>Resets the graph to vertices without edges.</summary>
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

    /// <summary>
    /// Disables an edge. It stays disabled until <see cref="RemoveInvalidEdge"/> was called as often as this method.
    /// </summary>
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

    /// <summary>Disables all edges of a vertex.</summary>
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

    /// <summary>Computes all shortest paths (Floyd–Warshall). Takes O(n³) time.</summary>
    public void GeneratePath()
    {
        for (var i = 0; i < VertexCount; i++)
        {
            for (var j = 0; j < VertexCount; j++)
            {
                _distTable[i, j] = _invalidTable[i, j] > 0 ? Unreachable : Length(i, j);
                _pathTable[i, j] = TVertex.CreateTruncating(j);
            }
        }

        for (var intermediate = 0; intermediate < VertexCount; intermediate++)
        {
            for (var start = 0; start < VertexCount; start++)
            {
                if (start != intermediate && _distTable[start, intermediate] != Unreachable)
                    ImprovePaths(start, intermediate);
            }
        }

        Dirty = false;
    }

    private void ImprovePaths(int start, int intermediate)
    {
        for (var end = 0; end < VertexCount; end++)
        {
            // As a long, because the sum may overflow.
            var length = (long)_distTable[start, intermediate] + _distTable[intermediate, end];
            if (end == start || end == intermediate || length >= _distTable[start, end])
                continue;

            _distTable[start, end] = (int)length;
            _pathTable[start, end] = _pathTable[start, intermediate];
        }
    }

    /// <summary>
    /// Returns the next vertex on the path. If there is no path, returns the end vertex. Returns -1 for invalid indexes.
    /// </summary>
    public int GetNextVertex(int startIndex, int endIndex) =>
        IsInside(startIndex, endIndex) ? int.CreateTruncating(_pathTable[startIndex, endIndex]) : -1;

    /// <summary>Returns <see cref="int.MaxValue"/> if there is no edge.</summary>
    public int GetEdgeDistance(int startIndex, int endIndex) =>
        IsInside(startIndex, endIndex) ? Length(startIndex, endIndex) : Unreachable;

    /// <summary>Returns <see cref="int.MaxValue"/> if there is no path.</summary>
    public int GetDistance(int startIndex, int endIndex) =>
        IsInside(startIndex, endIndex) ? _distTable[startIndex, endIndex] : Unreachable;

    /// <summary>Returns the number of vertices on the path, including both ends.</summary>
    public int GetPathVertexCount(int startIndex, int endIndex)
    {
        if (startIndex == -1)
            return 0;

        // No path has more vertices than the graph. The limit prevents an endless loop if the paths were never computed.
        var count = 1;
        for (var vertex = startIndex; vertex != endIndex && count <= VertexCount; count++)
            vertex = GetNextVertex(vertex, endIndex);

        return count;
    }

    public void QueryVertexs(List<int> vertexs) => vertexs.AddRange(Enumerable.Range(0, VertexCount));

    /// <summary>Adds all edges of a vertex, including disabled ones, and one of length 0 to itself.</summary>
    public void QueryEdges(int id, List<GraphEdge> edges)
    {
        for (var end = 0; end < VertexCount; end++)
        {
            if (IsInside(id, end) && HasEdge(id, end))
                edges.Add(new GraphEdge { StartID = id, EndID = end, Length = Length(id, end) });
        }
    }

    private bool IsInside(int start, int end) => start >= 0 && start < VertexCount && end >= 0 && end < VertexCount;

    private bool HasEdge(int start, int end) => Length(start, end) != Unreachable;

    private int Length(int start, int end) => int.CreateTruncating(_edgeTable[start, end]);
}
