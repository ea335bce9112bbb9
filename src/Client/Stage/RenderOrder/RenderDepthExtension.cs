namespace Skirmish.Client;

public static class RenderDepthExtension
{
    extension(SceneNode node)
    {
        /// <summary>Applies to all renderers of the node and its children, including inactive ones.</summary>
        public void SetRenderDepth(string layerName, int order)
        {
            foreach (var renderer in node.GetAllBelow<Renderer>(inactive: true))
                renderer.SetDepth(layerName, order);
        }

        /// <summary>Adds a canvas to the node if there is none.</summary>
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
