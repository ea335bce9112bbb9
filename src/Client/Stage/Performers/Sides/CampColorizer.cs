namespace Skirmish.Client;

/// <summary>Knows whose side a thing is on and lets its parts show it.</summary>
public sealed class CampColorizer : Component
{
    [Optional] public CampColorizerImpl[] Impls = [];

    /// <summary>Shows the own side as the enemy's, and the other way round.</summary>
    public bool InvertCamp;
    public bool RefreshOnStart;

    private uint _campId;

    public uint CampId
    {
        get => _campId;
        set
        {
            if (_campId == value)
                return;
            _campId = value;
            Refresh();
        }
    }

    /// <summary>Needed after the player has changed sides.</summary>
    public void Refresh()
    {
        var index = CampColors.IndexOf(_campId);
        if (InvertCamp && index != CampColors.Neutral)
            index = index == CampColors.Friend ? CampColors.Enemy : CampColors.Friend;
        foreach (var part in Impls)
            part.SetCamp(index);
    }

    protected override void OnStart()
    {
        if (RefreshOnStart)
            Refresh();
    }
}

/// <summary>One kind of things that show a side.</summary>
public abstract class CampColorizerImpl : Component
{
    protected int _campIdx;

    public void SetCamp(int campIdx)
    {
        _campIdx = campIdx;
        Refresh();
    }

    protected abstract void Refresh();
}
