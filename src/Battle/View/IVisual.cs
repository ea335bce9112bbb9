namespace Skirmish.Battle;

/// <summary>The look of one thing of the battle, released by the thing itself.</summary>
public interface IVisual
{
    void Changed();
    void Release();
}
