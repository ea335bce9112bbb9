namespace Skirmish.Client;

/// <summary>Applies the colour of a side to the parts of an object.</summary>
public sealed class CampColorizer : Component
{
    [Optional] public CampColorizerImpl[] Impls = [];

    /// <summary>Swaps the colours of the own side and the enemy.</summary>
    public bool InvertCamp;
    public bool RefreshOnStart;

    private uint _campId;
    private int? _shownIndex;

    public uint CampId
    {
        get => _campId;
        set
        {
            // Compare the displayed colour too: the object may come from a pool, and the local player may have been on the other side
            // before.
            if (_campId == value && _shownIndex == Index)
                return;
            _campId = value;
            Refresh();
        }
    }

    private int Index => CampColors.IndexOf(_campId) switch
    {
        CampColors.Friend when InvertCamp => CampColors.Enemy,
        CampColors.Enemy when InvertCamp => CampColors.Friend,
        var index => index,
    };

    /// <summary>Must be called after the local player has changed sides.</summary>
    public void Refresh()
    {
        _shownIndex = Index;
        foreach (var component in Impls)
            component.SetCamp(Index);
    }

    protected override void OnStart()
    {
        if (RefreshOnStart)
            Refresh();
    }
}

/// <summary>Base class of components that display a side.</summary>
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
