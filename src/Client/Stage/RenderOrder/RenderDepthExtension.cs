namespace Skirmish.Client;

public static class RenderDepthExtension
{
    extension(SceneNode node)
    {
        /// <summary>For everything drawn at the node and below, also what is switched off.</summary>
        public void SetRenderDepth(string layerName, int order)
        {
            foreach (var renderer in node.GetAllBelow<Renderer>(inactive: true))
                renderer.SetDepth(layerName, order);
        }

        /// <summary>Gives the node a canvas of its own there.</summary>
        public void SetUiRenderDepth(string layerName, int order)
        {
            var canvas = node.GetOrAdd<Canvas>();
            canvas.OverrideSorting = true;
            canvas.SetDepth(layerName, order);
        }
    }

    extension(Renderer renderer)
    {
        internal void SetDepth(string layerName, int order) =>
            (renderer.SortingLayerName, renderer.SortingOrder) = (layerName, order);
    }
}
