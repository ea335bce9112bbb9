using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Checks for a new version of the game and downloads new resource files before the login. The built-in server never has updates, but a
/// publisher's servers may.
/// </summary>
public sealed class UIGameStart : Component
{
    private const float Timeout = 8;

    public Slider SliProcess;
    public Label TxtPro;

    private Action<string?>? _finishCallback;
    private ResourceUpdate? _update;

    public bool IsDoExtUpdating => _finishCallback != null;

    /// <param name="callback">
    /// Called with the error message, or null if the game is up to date. Initialize does nothing while a check is running.
    /// </param>
    public void Initialize(Action<string?> callback)
    {
        if (IsDoExtUpdating)
            return;
        _finishCallback = callback;
        if (ResManager.GetResVerClient() == 0)
            ResourceUpdate.UsePackaged();
        CheckUpdate();
    }

    protected override void OnCreate() => SliProcess.SceneNode.SetActive(false);

    protected override void OnLateUpdate()
    {
        if (_update == null)
            return;
        SliProcess.Value = _update.Progress;
        TxtPro.Text = $"{_update.Progress * 100:0}%";
    }

    private void NotifyFinish(string? error)
    {
        (var callback, _finishCallback, _update) = (_finishCallback, null, null);
        SliProcess.SceneNode.SetActive(false);
        TxtPro.Text = "";
        callback?.Invoke(error);
    }

    private void CheckUpdate()
    {
        TxtPro.Text = Texts.Get("GS_CheckUpdate");
        HallConnector.Instance.ConnectHallServer(connected =>
        {
            if (connected)
                Request<Msg.CSRspVersionCheck>(
                    new Msg.CSReqVersionCheck
                    {
                        PlatformType = Msg.PLATFORMTYPE.Android, ApkVersion = Device.Version, ChannelId = AppUtil.GetDownloadChannelId(),
                    }, OnVersion);
            else
                NotifyFinish(UILogin.NoServerMessage);
        });
    }

    // Uses SendNow, because other requests are only possible after the login.
    private void Request<T>(IMessage request, Action<T> onReply) where T : class, IMessage
    {
        UIScreenLock.Add(this, Timeout);
        HallConnector.Instance.HallNetwork.SendNow(Envelope.Wrap(request), reply =>
        {
            UIScreenLock.Remove(this);
            if (!this)
                return;
            if (reply is { Rsp.ErrCode: Msg.RESULT.Success } && Envelope.UnwrapReply(reply) is T body)
                onReply(body);
            else
                NotifyFinish(reply?.Rsp.ErrMsg is { Length: > 0 } error ? error : Texts.Get("NetworkRequestTimeOut"));
        });
    }

    private void OnVersion(Msg.CSRspVersionCheck version)
    {
        var isForced = version.UpgradeType == Msg.VERSIONUPGRADETYPE.Force;
        if (!isForced && version.UpgradeType != Msg.VERSIONUPGRADETYPE.Optional)
        {
            CheckFiles();
            return;
        }

        // For security, only the web page is opened. Nothing is downloaded and run.
        UIPopupDialog.OpenYesNo(Texts.Get("CV_Prompt_Title"), Texts.Get(isForced ? "CV_Force_Msg" : "CV_Option_Msg"), answer =>
        {
            if (answer == UIPopupDialog.ButtonType.Yes)
                Browser.Open(version.UpgradeAddress);

            // The new version cannot replace a running program.
            if (isForced || answer == UIPopupDialog.ButtonType.Yes)
                Display.Window?.Close();
            else
                CheckFiles();
        });
    }

    private void CheckFiles() =>
        Request<Msg.CSRspResourceVersionCheck>(new Msg.CSReqResourceVersionCheck { ApkVersion = Device.Version }, OnFiles);

    private void OnFiles(Msg.CSRspResourceVersionCheck files)
    {
        AppConst.SetCdnUrls(files);
        FileDownloadMgr.Instance.BaseSavePath = ResUtility.LocalizedDataPath;
        HallConnector.Instance.Disconnect();

        var serverVersion = ResManager.GetResVerClient(files.ResourceVersion);
        var isPackaged = serverVersion == ResManager.GetResVerClient(ResManager.StartResVer);
        if (isPackaged && serverVersion != ResManager.GetResVerClient())
            ResourceUpdate.UsePackaged();

        // The packaged files can be used even if the version could not be saved, for example because the disk is full.
        if (isPackaged || serverVersion == ResManager.GetResVerClient())
        {
            ResManager.WriteResVer(files.ResourceVersion);
            NotifyFinish(null);
        }
        else
            Update(files);
    }

    private void Update(Msg.CSRspResourceVersionCheck files)
    {
        SliProcess.SceneNode.SetActive(true);
        _update = new(files.ResourceVersion)
        {
            Failed = error =>
            {
                StatisticHost.RecordCustom("FileDownload", new() { ["err"] = error });
                UIPopupTips.ShowLocalized("GS_Res_Update_Failed");
            },
            Stuck = ConfirmContinue,
            Finished = error =>
            {
                if (error == null)
                    ResUtility.NotifyResUpdate();
                if (this)
                    NotifyFinish(error);
            },
        };
        _update.Start(files.Cdn, files.SlaveCdn);
    }

    private void ConfirmContinue() =>
        UIPopupDialog.OpenYesNo(Texts.Get("GS_Res_Update_Exc"), Texts.Get("GS_Res_Update_Exc_Des"), answer =>
        {
            if (answer == UIPopupDialog.ButtonType.Yes)
                _update?.Resume();
            else
                Display.Window?.Close();
        });
}
