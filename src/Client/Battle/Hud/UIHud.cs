namespace Skirmish.Client;

/// <summary>Speech bubbles and emotes over entities. Each entity shows one at a time.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Battle/UIHud")]
public sealed class UIHud : PrefabSingleton<UIHud>
{
    /// <summary>Scale relative to the camera's view size, so that the size on the screen stays the same.</summary>
    public float HudScale = 0.1f;

    public SceneNode ExpressionRoot;
    public SceneNode BubbleRoot;

    private readonly List<ExpressionHud> _expresionList = [];
    private readonly List<BubbleTextHud> _bubbleTextList = [];

    public void AddExpression(Entity ent, uint id)
    {
        if (Add(_expresionList, ExpressionRoot, ent) is { } expression)
            expression.Initialize(ent, id);
    }

    /// <summary>The time is in seconds of real time. The bubble stays until it is removed if the time is 0 or less.</summary>
    public void AddBubbleText(Entity ent, string txt, float time)
    {
        if (Add(_bubbleTextList, BubbleRoot, ent) is { } bubble)
            bubble.Initialize(ent, txt, time);
    }

    public void RemoveExpression(Entity ent) => Remove(_expresionList, ent);

    public void RemoveBubbleText(Entity ent) => Remove(_bubbleTextList, ent);

    /// <summary>Called once per rendered frame.</summary>
    public void UpdatePresentation()
    {
        if (BattleCamera.Instance)
            SceneNode.LocalScale = new(HudScale * BattleCamera.Instance.ViewSize * 0.5f);

        Update(_expresionList);
        Update(_bubbleTextList);
    }

    protected override void Uninitialize()
    {
        while (_bubbleTextList.Count > 0)
            RemoveAt(_bubbleTextList, 0);
        while (_expresionList.Count > 0)
            RemoveAt(_expresionList, 0);
    }

    private T? Add<T>(List<T> huds, SceneNode root, Entity ent) where T : TimedHud<T>
    {
        RemoveBubbleText(ent);
        RemoveExpression(ent);
        if (TimedHud<T>.Create(root, usePool: true) is not T hud)
            return null;
        huds.Add(hud);
        return hud;
    }

    private static void Update<T>(List<T> huds) where T : TimedHud<T>
    {
        for (var i = huds.Count - 1; i >= 0; i--)
        {
            if (huds[i].Finished)
                RemoveAt(huds, i);
            else
                huds[i].UpdatePresentation();
        }
    }

    private static void Remove<T>(List<T> huds, Entity ent) where T : TimedHud<T>
    {
        if (huds.FindIndex(hud => hud.TargetEntity == ent) is >= 0 and var index)
            RemoveAt(huds, index);
    }

    private static void RemoveAt<T>(List<T> huds, int index) where T : TimedHud<T>
    {
        huds[index].Unitialize();
        huds[index].Destroy(usePool: true);
        huds.RemoveAt(index);
    }
}
