namespace Skirmish.Client;

/// <summary>Knows whose side a thing is on and lets its parts show it.</summary>
public sealed class CampColorizer : Component
{
    [Optional] public CampColorizerImpl[] Impls = [];

    /// <summary>Shows the own side as the enemy's, and the other way round.</summary>
    public bool InvertCamp;
    public bool RefreshOnStart;

    private uint _campId;
    private int? _shown;

    public uint CampId
    {
        get => _campId;
        set
        {
            // Pooled things come back in a battle in which the player may be on the other side.
            if (_campId == value && _shown == Index)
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

    /// <summary>Needed after the player has changed sides.</summary>
    public void Refresh()
    {
        _shown = Index;
        foreach (var part in Impls)
            part.SetCamp(Index);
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
