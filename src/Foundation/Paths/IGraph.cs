namespace Skirmish.Foundation;

/// <summary>A way from one vertex to another. Edges are ordered by their length alone.</summary>
public struct GraphEdge : IComparable<GraphEdge>
{
    public int StartID;
    public int EndID;
    public long Length;

    public readonly int CompareTo(GraphEdge other) => Length.CompareTo(other.Length);
}

/// <summary>Numbered vertices and the edges between them. Both operations append to the list.</summary>
public interface IGraph
{
    void QueryVertexs(List<int> vertexs);

    void QueryEdges(int id, List<GraphEdge> edges);
}
