namespace Skirmish.Foundation;

/// <summary>An edge between two vertices. Edges are compared by length.</summary>
public struct GraphEdge : IComparable<GraphEdge>
{
    public int StartID;
    public int EndID;
    public long Length;

    public readonly int CompareTo(GraphEdge other) => Length.CompareTo(other.Length);
}

/// <summary>A graph with numbered vertices. The query methods append to the list.</summary>
public interface IGraph
{
    void QueryVertexs(List<int> vertexs);

    void QueryEdges(int id, List<GraphEdge> edges);
}
