using System.Collections;

namespace Skirmish.Client;

/// <summary>The splash screens, if this edition has any: they are for whoever publishes the game under his own sign.</summary>
public sealed class InitState : GameState<InitState>
{
    private const float Longest = 5;
    private const float OfEach = 1.3f;

    private Routine? _splashes;

    public override void OnEnterState(object? arg)
    {
        _ = AppConst.InstallTime;
        CdnFileData.CleanCache();
        Scheduler.Instance.AddSingleTask(Finish, Longest);
        Scheduler.Instance.StartCoroutine(ShowSplashes(), ref _splashes);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(Finish);
        Scheduler.Instance.StopCoroutine(ref _splashes);
        UIInit.DestroyInstance();
    }

    private void Finish()
    {
        if (Active)
            ParentFsm!.EnterState(LoginState.Name);
    }

    // One for all languages comes first.
    private static byte[]? Find(string name) =>
        Package.ReadBytes($"splash/{name}") ?? Package.ReadBytes($"{ResUtility.LocalizelAppContentPath}splash/{name}");

    private IEnumerator ShowSplashes()
    {
        foreach (var name in AppUtil.GetSplashList().Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Find(name) is not { } file || Texture.Decode(file, name) is not { } picture)
                continue;
            UIInit.ShowPopup().ShowSplash(picture, OfEach);
            yield return Wait.Seconds(OfEach);
        }
        Finish();
    }
}
