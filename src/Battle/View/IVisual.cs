namespace Skirmish.Battle;

/// <summary>The visual of a battle object. The object itself releases it.</summary>
public interface IVisual
{
    void Changed();
    void Release();

    /// <summary>Only for visuals that sequences store on their blackboards. Others use the size of their object.</summary>
    void SetScale(long scale)
    {
    }
}
