namespace Skirmish.Battle;

public class CampInfoManager : IInitializable<GameContext>
{
    public GameContext GameContext { get; private set; } = null!;
    public Dictionary<uint, CampInfo> CampInfos { get; } = [];

    public void Initialize(GameContext data)
    {
        GameContext = data;
        CampInfos.Clear();
    }

    public void Uninitialize()
    {
    }
}
