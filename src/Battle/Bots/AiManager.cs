namespace Skirmish.Battle;

/// <summary>Keeps the bots' strength in step with the battle.</summary>
public class AiManager : IInitializable<GameContext>
{
    /// <summary>Pulls every player's level halfway towards the average.</summary>
    public void BalanceAiLevel() => throw new NotSupportedException("AiManager.BalanceAiLevel");

    public void Initialize(GameContext data) => throw new NotSupportedException("AiManager.Initialize");
    public void Uninitialize() => throw new NotSupportedException("AiManager.Uninitialize");
    public void UpdateFrame() => throw new NotSupportedException("AiManager.UpdateFrame");
}
