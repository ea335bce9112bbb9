namespace Skirmish.Screens;

// Unreachable: for effects between two canvases; no screen has any yet
/// <summary>Sets the sorting order of effects in a screen.</summary>
public sealed class UISortOrder : Component
{
    public int order = 10;

    public void SetOrder(int order)
    {
        this.order = order;
        foreach (var renderer in SceneNode.GetAllBelow<Renderer>())
            renderer.SortingOrder = order;
    }

    protected override void OnStart() => SetOrder(order);
}
