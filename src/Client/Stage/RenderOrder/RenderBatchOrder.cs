// Unmet: what shares a material is drawn in one go without it
namespace Skirmish.Client;

/// <summary>Brings renderers of one material together, so that they are drawn in one go.</summary>
public sealed class RenderBatchOrder : Component
{
    public const int OrderStep = 1000;

    // One for each layer and base order, for good: whoever comes later must fit in.
    private static readonly Dictionary<(string Layer, int BaseOrder), DynamicOrderInfo> DynOrderDict = [];

    [Optional] public Renderer? Rdr;
    public int BaseOrder;

    /// <summary>The same material always has the same order; a new one comes behind those that are known.</summary>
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
