namespace Skirmish.Battle;

/// <summary>The look of one thing of the battle, released by the thing itself.</summary>
public interface IVisual
{
    void Changed();
    void Release();

    /// <summary>For looks that sequences put on their blackboards; the others have the size of their things.</summary>
    void SetScale(long scale)
    {
    }
}
