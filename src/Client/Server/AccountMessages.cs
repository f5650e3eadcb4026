using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.info;
using net.tamrel.vorsk.schema.user;

namespace endpoint;

public sealed class GetServerTime() : Message<RequestTimeT, ResponseTimeT>("time", new(), retryCount: 0);

public sealed class Register(string deviceId)
    : Message<RequestRegisterT, ResponseRegisterT>("register", new() { DeviceId = deviceId });

public sealed class LoginSocial(string accessToken)
    : Message<RequestLoginFacebookT, ResponseLoginFacebookT>("login-facebook", new() { AccessToken = accessToken });

public sealed class LinkSocialAccount(string accessToken)
    : Message<RequestLinkFacebookAccountT, ResponseLinkFacebookAccountT>("link-facebook-account",
        new() { AccessToken = accessToken });

public sealed class ForceLinkSocialAccount(string accessToken)
    : Message<RequestForceLinkFacebookAccountT, ResponseForceLinkFacebookAccountT>("force-link-facebook-account",
        new() { AccessToken = accessToken });

/// <summary>Only developers ask for it.</summary>
public sealed class UnbindAccount() : Message<byte[]>("unbind-account");

public sealed class MyInfo() : Message<RequestMyInfoT, ResponseMyInfoT>("my-info", new());

public sealed class HomeInfoMessage() : Message<HomeInfoResponseT>("home-info");

public sealed class ChangeName(string newName)
    : Message<RequestChangeNameT, ResponseChangeNameT>("change-name", new() { NewName = newName });

public sealed class UpdateTutorial(string checkpoint, int flowVersion, bool isFinished)
    : Message<RequestUpdateTutorialT, ResponseUpdateTutorialT>(
        "update-tutorial", new() { Checkpoint = checkpoint, FlowVersion = flowVersion, IsFinished = isFinished });

public sealed class RedeemCode(string code)
    : Message<RequestRedeemCodeT, ResponseRedeemCodeT>("redeem-code", new() { Code = code });
