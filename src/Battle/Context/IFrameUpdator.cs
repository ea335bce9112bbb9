namespace Skirmish.Battle;

/// <summary>Updated once in each logical frame.</summary>
public interface IFrameUpdator
{
    void UpdateFrame();
}
