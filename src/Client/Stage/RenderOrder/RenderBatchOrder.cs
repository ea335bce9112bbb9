// Unreachable: objects with the same material are drawn in one batch without it
namespace Skirmish.Client;

/// <summary>Gives renderers with the same material neighbouring sorting orders, so that they can be drawn in one batch.</summary>
public sealed class RenderBatchOrder : Component
{
    public const int OrderStep = 1000;

    // One entry for each layer and base order. Never removed, because orders must stay the same for renderers that are added later.
    private static readonly Dictionary<(string Layer, int BaseOrder), DynamicOrderInfo> DynOrderDict = [];

    [Optional] public Renderer? Rdr;
    public int BaseOrder;

    /// <summary>Returns the order of a material. New materials get the next free order.</summary>
    public static int GetOrder(int matId, string layer, int baseOrder)
    {
        if (!DynOrderDict.TryGetValue((layer, baseOrder), out var bucket))
            DynOrderDict[(layer, baseOrder)] = bucket = new(baseOrder * OrderStep + 1, []);
        if (!bucket.MatOrders.TryGetValue(matId, out var order))
            bucket.MatOrders[matId] = order = bucket.BaseOrder + bucket.MatOrders.Count;
        return order;
    }

    public void ApplyOrder()
    {
        if (Rdr && Rdr.SharedMaterial is { } material && material)
            Rdr.SortingOrder = GetOrder(material.InstanceId, Rdr.SortingLayerName, BaseOrder);
    }

    protected override void OnCreate()
    {
        if (!Rdr)
            Rdr = SceneNode.Get<Renderer>();
        if (!Rdr)
            return;
        if (!Rdr.SortingLayerName.StartsWith("Batch", StringComparison.Ordinal))
            Rdr.SortingLayerName = (Rdr.SortingLayer, Rdr.SortingOrder) is (> 0, _) or (0, >= 0) ? "BatchFront" : "BatchBack";
        ApplyOrder();
    }

    private sealed record DynamicOrderInfo(int BaseOrder, Dictionary<int, int> MatOrders);
}
