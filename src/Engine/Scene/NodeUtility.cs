namespace Skirmish.Engine;

/// <summary>A component that can load its resources in advance.</summary>
public interface IWarmuppable
{
    void Warmup();
}

/// <summary>Helpers for nodes. All methods ignore null and destroyed objects.</summary>
public static class NodeUtility
{
    extension(Utility)
    {
        /// <summary>Destroys the object at the end of the frame.</summary>
        public static void SafeDestroy(EngineObject? obj) => EngineObject.Destroy(obj);

        public static void DestroyImmediate(EngineObject? obj) => EngineObject.DestroyNow(obj);

        /// <summary>Sets the layer of a node and its children.</summary>
        public static void SetLayer(SceneNode? go, string name) => Utility.SetLayer(go, Layers.Find(name));

        public static void SetLayer(SceneNode? go, int layer)
        {
            if (go)
                go.SetLayer(layer);
        }

        /// <summary>
        /// Like <see cref="SetLayer(SceneNode, int)"/>, but does nothing if the node itself is already on the layer.
        /// </summary>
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

        /// <summary>Loads the resources of the node and its children, so that they do not delay their first frame.</summary>
        public static void Warmup(SceneNode? go)
        {
            if (!go)
                return;
            foreach (var component in go.GetAllBelow<IWarmuppable>(inactive: true))
                component.Warmup();
        }

        /// <summary>Finds an active node by a path like "A/B/C". With the prefix "?", only A must be active.</summary>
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

        /// <summary>Destroys all children immediately, except for those with this name.</summary>
        public static void RemoveAllChild(SceneNode? node, string? exc = null)
        {
            foreach (var child in node ? node.Children.Reverse().ToArray() : [])
            {
                if (child.ObjectName != exc)
                    EngineObject.DestroyNow(child);
            }
        }

        /// <summary>Finds the nearest component of this class, going up. Optionally includes the node itself.</summary>
        public static T? FindParent<T>(SceneNode? node, bool includeSelf = false) where T : class
        {
            var first = node && !includeSelf ? node.Parent : node;
            return first ? first.GetAbove<T>() : null;
        }

        /// <summary>Also true if both are the same node.</summary>
        public static bool IsChildOf(SceneNode? child, SceneNode? parent) => child && parent && child.IsBelow(parent);
    }
}
