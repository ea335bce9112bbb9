namespace Skirmish.Battle;

/// <summary>A part of the context that is created for every battle. To add one, derive a class.</summary>
[TypeRegister(typeof(GameContextModule), ignoreThisType: true)]
public abstract class GameContextModule
{
    public GameContext Context { get; private set; } = null!;

    public void Initialize(GameContext context)
    {
        Context = context;
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        Context = null!;
    }

    protected abstract void OnInitialize();
    protected abstract void OnUninitialize();
}
