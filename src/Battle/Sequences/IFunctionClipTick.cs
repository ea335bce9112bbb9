namespace Skirmish.Battle;

/// <summary>A clip that can be triggered.</summary>
public interface IFunctionClipTick
{
    void OnTick();
}
