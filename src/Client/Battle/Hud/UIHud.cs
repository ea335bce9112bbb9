namespace Skirmish.Client;

/// <summary>What players say, shown over their heads: a picture or a line of text, one at a time for each.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Battle/UIHud")]
public sealed class UIHud : PrefabSingleton<UIHud>
{
    /// <summary>The markers grow with what the camera takes in, so that they keep their size in the picture.</summary>
    public float HudScale = 0.1f;

    public SceneNode ExpressionRoot;
    public SceneNode BubbleRoot;

    private readonly List<ExpressionHud> _expresionList = [];
    private readonly List<BubbleTextHud> _bubbleTextList = [];

    public void AddExpression(Entity ent, uint id)
    {
        RemoveMarkers(ent);
        if (ExpressionHud.Create(ExpressionRoot, usePool: true) is not ExpressionHud expression)
            return;
        expression.Initialize(ent, id);
        _expresionList.Add(expression);
    }

    /// <summary>For so many seconds of real time; until it is removed, if that is 0 or less.</summary>
    public void AddBubbleText(Entity ent, string txt, float time)
    {
        RemoveMarkers(ent);
        if (BubbleTextHud.Create(BubbleRoot, usePool: true) is not BubbleTextHud bubble)
            return;
        bubble.Initialize(ent, txt, time);
        _bubbleTextList.Add(bubble);
    }

    public void RemoveExpression(Entity ent) =>
        RemoveExpression(_expresionList.FindIndex(expression => expression.TargetEntity == ent));

    public void RemoveBubbleText(Entity ent) =>
        RemoveBubbleText(_bubbleTextList.FindIndex(bubble => bubble.TargetEntity == ent));

    /// <summary>Once in each drawn frame of the battle.</summary>
    public void UpdatePresentation()
    {
        if (BattleCamera.Instance)
            SceneNode.LocalScale = new(HudScale * BattleCamera.Instance.ViewSize * 0.5f);

        for (var i = _expresionList.Count - 1; i >= 0; i--)
        {
            if (_expresionList[i].Finished)
                RemoveExpression(i);
            else
                _expresionList[i].UpdatePresentation();
        }
        for (var i = _bubbleTextList.Count - 1; i >= 0; i--)
        {
            if (_bubbleTextList[i].Finished)
                RemoveBubbleText(i);
            else
                _bubbleTextList[i].UpdatePresentation();
        }
    }

    protected override void Uninitialize()
    {
        while (_bubbleTextList.Count > 0)
            RemoveBubbleText(0);
        while (_expresionList.Count > 0)
            RemoveExpression(0);
    }

    private void RemoveMarkers(Entity ent)
    {
        RemoveBubbleText(ent);
        RemoveExpression(ent);
    }

    private void RemoveExpression(int at)
    {
        if (at < 0)
            return;
        _expresionList[at].Unitialize();
        _expresionList[at].Destroy(usePool: true);
        _expresionList.RemoveAt(at);
    }

    private void RemoveBubbleText(int at)
    {
        if (at < 0)
            return;
        _bubbleTextList[at].Unitialize();
        _bubbleTextList[at].Destroy(usePool: true);
        _bubbleTextList.RemoveAt(at);
    }
}
