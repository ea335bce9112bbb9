namespace Skirmish.Engine;

/// <summary>A component that can load what it needs before it is first shown.</summary>
public interface IWarmuppable
{
    void Warmup();
}

/// <summary>The toolbox's helpers for nodes. All of them pass over null and what was destroyed.</summary>
public static class NodeUtility
{
    extension(Utility)
    {
        /// <summary>At the end of the frame.</summary>
        public static void SafeDestroy(EngineObject? obj) => EngineObject.Destroy(obj);

        public static void DestroyImmediate(EngineObject? obj) => EngineObject.DestroyNow(obj);

        /// <summary>Puts a node and all below it on a layer.</summary>
        public static void SetLayer(SceneNode? go, string name) => Utility.SetLayer(go, Layers.Find(name));

        public static void SetLayer(SceneNode? go, int layer)
        {
            if (go)
                go.SetLayer(layer);
        }

        /// <summary>The same, trusting that those below are on the node's own layer already.</summary>
        public static void SetLayerSimple(SceneNode? go, int layer)
        {
            if (go && go.Layer != layer)
                go.SetLayer(layer);
        }

        public static void AdjustToParentLayer(SceneNode? go)
        {
            if (go && go.Parent)
                Utility.SetLayerSimple(go, go.Parent.Layer);
        }

        /// <summary>Loads all that the node and those below it will need, so that their first frame does not stall.</summary>
        public static void Warmup(SceneNode? go)
        {
            if (!go)
                return;
            foreach (var component in go.GetAllBelow<IWarmuppable>(inactive: true))
                component.Warmup();
        }

        /// <summary>
        /// "A/B/C" among the active nodes; with "?" before it only A must be active, and the others are its children by name.
        /// </summary>
        public static SceneNode? FindGoByPath(string? path)
        {
            if (string.IsNullOrEmpty(path) || path == "?")
                return null;
            if (path[0] != '?')
                return SceneNode.Find(path);

            var parts = path[1..].Split('/', 2);
            var node = SceneNode.Find(parts[0]);
            if (node && parts.Length > 1)
                node = node.Child(parts[1]);
            return node;
        }

        /// <summary>Destroys all children at once, except those of this name.</summary>
        public static void RemoveAllChild(SceneNode? node, string? exc = null)
        {
            foreach (var child in node ? node.Children.Reverse().ToArray() : [])
            {
                if (child.ObjectName != exc)
                    EngineObject.DestroyNow(child);
            }
        }

        /// <summary>The nearest component of this class going up from the node, which counts itself if asked.</summary>
        public static T? FindParent<T>(SceneNode? node, bool includeSelf = false) where T : class
        {
            var first = node && !includeSelf ? node.Parent : node;
            return first ? first.GetAbove<T>() : null;
        }

        /// <summary>A node counts as its own child.</summary>
        public static bool IsChildOf(SceneNode? child, SceneNode? parent) => child && parent && child.IsBelow(parent);
    }
}
