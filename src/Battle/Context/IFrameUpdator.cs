namespace Skirmish.Battle;

/// <summary>An object that is updated once per logical frame.</summary>
public interface IFrameUpdator
{
    void UpdateFrame();
}
