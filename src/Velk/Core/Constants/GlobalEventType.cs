namespace NewVelk;

/// <summary>
/// The messages that the game's parts send each other; each name is its text. A line says what one carries, by place, and
/// what it tells.
/// </summary>
public static class GlobalEventType
{
    /// <summary>[bool isPaused]: the window has lost the player's attention, or has it again.</summary>
    public const string GamePause = "GamePause";
    /// <summary>The login is over, with a server or without.</summary>
    public const string RigisterOver = "RigisterOver";
    /// <summary>[<see cref="GameState"/>]: the game goes over to this state.</summary>
    public const string Relax_ChangeGameState = "Relax_ChangeGameState";
    /// <summary>[bool]: whether the player holds a control beside the table, so that his finger does not aim.</summary>
    public const string DraggingUI = "DraggingUI";
    /// <summary>[float power]: the cue strikes, from 0 to 1.</summary>
    public const string HitBall = "HitBall";
    /// <summary>[bool]: whether the player has to wait, for the balls or for others; with false he has the next shot.</summary>
    public const string IsPlaying = "IsPlaying";
    /// <summary>A loader has built its table, and the screens round it stand.</summary>
    public const string LoadOver = "LoadOver";
    /// <summary>The ruler's wheel is to be laid below its strip once more.</summary>
    public const string RefreshRuler = "RefreshRuler";
    /// <summary>[int balls]: how many are left without the cue ball.</summary>
    public const string RefreshPlayUI = "RefreshPlayUI";
    /// <summary>[bool potted, bool caught]: a ball has left the table, maybe by a prop; without the first the shot is over.</summary>
    public const string CheckBallNum = "CheckBallNum";
    /// <summary>[bool potted]: the cue ball is in a pocket; else the player of a match may place it by hand.</summary>
    public const string WhiteBallInHole = "WhiteBallInHole";
    /// <summary>The table begins anew. Nobody here sends it.</summary>
    public const string ResetTable = "ResetTable";
    /// <summary>The shots that are left have changed.</summary>
    public const string RefreshCueNum = "RefreshCueNum";
    /// <summary>[bool]: whether a hand has taken up the cue ball, or puts it down.</summary>
    public const string PutWhiteBall = "PutWhiteBall";
    /// <summary>[bool]: whether the cue ball may be placed by hand.</summary>
    public const string ShowFinger = "ShowFinger";
    /// <summary>Another cue lies on the table.</summary>
    public const string ChangeCueOver = "ChangeCueOver";
    /// <summary>[<see cref="CollisionMono"/> pocket]: no prop lies there any more.</summary>
    public const string CloseProp = "CloseProp";
    /// <summary>[bool force]: props leave their pockets, gold ones only when forced.</summary>
    public const string ClearProp = "ClearProp";
    /// <summary>[bool isDue]: a prop comes to a pocket.</summary>
    public const string CreateProp = "CreateProp";
    /// <summary>[<see cref="Vector3"/> place, <see cref="PropType"/>]: the player has won the catching hand that lay there.</summary>
    public const string CatchBall = "CatchBall";
    /// <summary>All balls rest: a catching hand does its work now.</summary>
    public const string CanUseProp = "CanUseProp";
    /// <summary>[bool]: whether something hides the cue and its line.</summary>
    public const string HideCueAndLine = "HideCueAndLine";
    /// <summary>[bool]: whether a screen lies over the table.</summary>
    public const string OpeningUI = "OpeningUI";
    /// <summary>[<see cref="Vector3"/> place, int number]: the player has tapped a ball.</summary>
    public const string ClickBall = "ClickBall";
    /// <summary>Nobody here sends it or listens.</summary>
    public const string Ready = "Ready";
    /// <summary>Nobody here sends it or listens.</summary>
    public const string GuideStart = "GuideStart";
    /// <summary>The lesson has come to the shot.</summary>
    public const string GuideHit = "GuideHit";
    /// <summary>[string key, int nextStep]: the eater's lesson says something, and goes on with that step.</summary>
    public const string GuideText = "GuideText";
    /// <summary>The level is won: nothing round the table answers any more.</summary>
    public const string OpenMask = "OpenMask";
    /// <summary>[bool]; nobody here listens.</summary>
    public const string ShadowMove = "ShadowMove";
    /// <summary>The player does what the lesson showed: its dark goes.</summary>
    public const string MaskClear = "MaskClear";
    /// <summary>The lesson shows the ruler once more.</summary>
    public const string ShowRulerGuide = "ShowRulerGuide";
    /// <summary>The lesson gives the power slider free.</summary>
    public const string ShowPowerSlider = "ShowPowerSlider";
    /// <summary>The eater lies still: it settles its size.</summary>
    public const string WhiteBallStop = "WhiteBallStop";
    /// <summary>The cue begins to swing.</summary>
    public const string UI_End_Control_QiuGanPower = "UI_End_Control_QiuGanPower";
    /// <summary>The player is back on the map of the eat-ball levels.</summary>
    public const string InLevelUI = "InLevelUI";
    /// <summary>[int cue], or nothing for the one that the player uses: another cue is shown.</summary>
    public const string ChangeCue = "ChangeCue";
    /// <summary>[int cue]: the player has chosen it in the list.</summary>
    public const string SelectCue = "SelectCue";
    /// <summary>A box was opened, and may have brought a cue.</summary>
    public const string RefreshCueBtn = "RefreshCueBtn";
    /// <summary>[<see cref="CollisionMono"/> pocket]: the player has won the shot that lay there.</summary>
    public const string LoveMove = "LoveMove";
    /// <summary>[int cue]: it is the player's from now on.</summary>
    public const string UnlockCue = "UnlockCue";
    /// <summary>[bool]; the table's screen shows its banner again.</summary>
    public const string ShowBanner = "ShowBanner";
    /// <summary>[float y, int rooms]: where the level to play is on the map, and how many rooms can be seen.</summary>
    public const string ShowLevelHeight = "ShowLevelHeight";
    /// <summary>The map has to show a new result.</summary>
    public const string BreakRecord = "BreakRecord";
    /// <summary>Nobody here sends it or listens.</summary>
    public const string ShowCurLevel = "ShowCurLevel";
    /// <summary>The player comes to the map: random levels and the weights of props are drawn up.</summary>
    public const string LoadLevelRes = "LoadLevelRes";
    /// <summary>The next random level is to be drawn. Nobody here sends it.</summary>
    public const string RandomLevel = "RandomLevel";
    /// <summary>The level is over or given up: what was kept of it goes.</summary>
    public const string ClearLevel = "ClearLevel";
    /// <summary>[int size]: that of the eater.</summary>
    public const string WhiteBallSize = "WhiteBallSize";
    /// <summary>[bool]: whether larger balls can do the eater no harm in this shot.</summary>
    public const string InvincibleBall = "InvincibleBall";
    /// <summary>The clock knows the time of today; nobody here listens.</summary>
    public const string GetServerTime = "GetServerTime";
    /// <summary>[<see cref="Vector2"/> point]: where the cue meets the ball, from its middle.</summary>
    public const string SetSidePoint = "SetSidePoint";
    /// <summary>[int ball, int other]: two balls have met; -1 for a cushion.</summary>
    public const string OnBallHit = "OnBallHit";
    /// <summary>[float power]: the computer strikes, by the same slider.</summary>
    public const string DoPowerSliderHit = "DoPowerSliderHit";
    /// <summary>[bool]: whether the balls that the player has to pot are marked.</summary>
    public const string ShowAllocatedTargetBalls = "ShowAllocatedTargetBalls";
    /// <summary>[bool isShown, float delay, int ball]: the rail comes or goes, and the ball rolls onto it; there may be none.</summary>
    public const string MoveRailWay = "MoveRailWay";
    /// <summary>[bool isShown, float delay]: the controls beside the table of a match come or go.</summary>
    public const string MoveHandler = "MoveHandler";
    /// <summary>[int level]: that opponent can be played now.</summary>
    public const string EightBallLevelUnlock = "EightBallLevelUnlock";
    /// <summary>The buttons for the longer line have to look anew. Nobody here sends it.</summary>
    public const string ChangeButtonActive = "ChangeButtonActive";
    /// <summary>The player has struck: the longer line of a match is used up.</summary>
    public const string SetFlEnumIdleAfterHit = "SetFlEnumIdleAfterHit";
}
