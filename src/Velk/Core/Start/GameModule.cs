using GameFramework;

namespace NewVelk;

/// <summary>Short ways to the framework's modules and to the player's data.</summary>
public static class GameModule
{
    public static ResourcesModule Resources => GameFrameEntry.GetModule<ResourcesModule>();
    public static UIModule UI => GameFrameEntry.GetModule<UIModule>();
    public static EffectModule Effect => GameFrameEntry.GetModule<EffectModule>();
    public static TimeModule Time => GameFrameEntry.GetModule<TimeModule>();
    public static LangModule Lang => GameFrameEntry.GetModule<LangModule>();
    public static MineGameLogicModule MineGame => GameFrameEntry.GetModule<MineGameLogicModule>();
    public static FsmManager Fsm => GameFrameEntry.GetModule<FsmManager>();
    public static InputManager Input => InputManager.Instance;
    public static UIAudioManager Audio => UIAudioManager.Instance;
    public static PlayerModel Data => DataManagerPool.Instance.GetModel<PlayerModel>()!;
}
