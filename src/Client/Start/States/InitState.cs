using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the splash screens, if this build has any. A publisher can add them.</summary>
public sealed class InitState : GameState<InitState>
{
    private const float MaxSeconds = 5;
    private const float SplashSeconds = 1.3f;

    private Routine? _splashes;

    public override void OnEnterState(object? arg)
    {
        _ = AppConst.InstallTime;
        CdnFileData.CleanCache();
        Scheduler.Instance.AddSingleTask(Finish, MaxSeconds);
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

    // A picture for all languages takes precedence.
    private static byte[]? Find(string name) =>
        Package.ReadBytes($"splash/{name}") ?? Package.ReadBytes($"{ResUtility.LocalizelAppContentPath}splash/{name}");

    private IEnumerator ShowSplashes()
    {
        foreach (var name in AppUtil.GetSplashList().Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Find(name) is not { } file || Texture.Decode(file, name) is not { } picture)
                continue;
            UIInit.ShowPopup().ShowSplash(picture, SplashSeconds);
            yield return Wait.Seconds(SplashSeconds);
        }
        Finish();
    }
}
