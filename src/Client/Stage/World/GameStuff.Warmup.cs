namespace Skirmish.Client;

/// <content>Preloads resources that every battle needs.</content>
public static partial class GameStuff
{
    private static readonly string?[] Indicators =
        [DirSkillIndicator.ResKey, SelfSkillIndicator.ResKey, SkillIndicatorDirItem.ResKey, PosSkillIndicator.ResKey];

    private static readonly string[] CommonResources =
    [
        "AbRes/FloatText/Attack", "AbRes/FloatText/CritAttack", "AbRes/FloatText/Hurt",
        "AbRes/FloatText/Recover", "AbRes/FloatText/MissAttack",
        "AbRes/Common/ShadowCircle", "AbRes/Common/ShadowEllipse",
    ];

    private static readonly string[] Sounds = ["AbRes/Audio/Battle", "AbRes/Audio/UI", "AbRes/Audio/Music"];

    public static void Warmup()
    {
        Warmupper.WarmupArtRes(Indicators!, 0);
        foreach (var bar in UnitHud.HudRes)
            Warmupper.WarmupArtRes(bar, 0, 10);
        foreach (var key in CommonResources)
            Warmupper.WarmupArtRes(key, 0, 12);

        foreach (var key in KeysBelow("templates", "UI/Battle"))
            ResourceManager.Load(key);
        GuideManager.CurrentGuide?.Warmup();
        foreach (var key in Sounds.SelectMany(folder => KeysBelow("sounds", folder)))
            AudioManager.Instance.GetAudioClip(key);
    }

    public static IEnumerable<string> KeysBelow(string kind, string folder) =>
        Package.List($"{kind}/{folder}").Select(file => Path.ChangeExtension(file[(kind.Length + 1)..], null));
}
