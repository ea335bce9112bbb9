using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>The player stands at the door. He comes in by himself, unless he was sent away.</summary>
public sealed class LoginState : GameState<LoginState>
{
    // Without a word to the player; a second between them.
    private const int QuietAttempts = 5;

    private int _attempts;

    public override void OnEnterState(object? arg)
    {
        _attempts = 0;
        UIHallBg.CreateInstance();
        if (AppConst.AccountAutoLogin)
            SignIn();
        else
            Ask(GameUtil.GetErrorCodeMsg((uint)Msg.RESULT.SessionidFail));
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(SignIn);
        UIHallBg.DestroyInstance();
    }

    private void SignIn() => HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, OnReply);

    private void OnReply(CSTcpMsg? reply)
    {
        if (reply is { Rsp.ErrCode: 0 })
            ParentFsm!.EnterState(OnlineState.Name);
        else if (reply != null)
            Ask(Texts.Get("LoginFail") + GameUtil.GetErrorCodeMsg((uint)reply.Rsp.ErrCode));
        else if (++_attempts < QuietAttempts)
            Scheduler.Instance.AddSingleTask(SignIn, delay: 1);
        else
            Ask(Texts.Get(HomeHost.IsDamaged ? "Login_Damaged" : "NetworkError"));
    }

    private void Ask(string why) => UIPopupDialog.Open1(null, why, Texts.Get("Login_Again"), _ =>
    {
        // The program may be ending.
        if (Active)
            SignIn();
    });
}
