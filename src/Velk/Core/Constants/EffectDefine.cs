namespace NewVelk;

/// <summary>The game's visual effects: rows of the effect table.</summary>
public static class EffectDefine
{
    public const int PointCur = 1;
    public const int PointBox = 2;
    public const int Combo = 4;
    public const int Amazing = 5;
    public const int Perfect = 6;
    public const int Success = 7;
    public const int Faile = 8;
    public const int ComboCN = 9;
    public const int AmazingCN = 10;
    public const int PerfectCN = 11;
    public const int PutBall = 12;
    public const int ClickBall = 28;
    public const int GuidePower = 29;
    public const int Logo = 30;
    public const int StartButton = 36;
    public const int GuideRuler = 37;
    public const int ShouClick = 38;
    public const int Combo2 = 41;
    public const int Combo3 = 42;
    public const int Combo4 = 43;
    public const int Combo5 = 44;
    public const int BoxOpen1 = 51;
    public const int WhiteCue = 101;
    public const int WhiteCatch = 103;
    public const int GoldCatch = 104;
    public const int WhiteLine = 105;
    public const int GoldLine = 106;
    public const int WhitePut = 107;
    public const int GoldPut = 108;
    public const int Ruler = 109;
    public const int FireBall = 110;
    public const int Point = 201;
    public const int GoldLevel = 202;
    public const int PlayUITopEffect = 203;
    public const int BoxOpen = 205;
    public const int ManagerLvUp1 = 206;
    public const int FingerClick = 207;
    public const int ManagerLvUp2 = 208;
    public const int SendFlower = 209;
    public const int PutBallGuide = 210;
    public const int ChangeManager = 211;
    public const int Smog = 301;
    public const int Posui1 = 302;
    public const int Posui2 = 303;
    public const int PosuiZJ = 304;
    public const int Wudi = 305;
    public const int KaiganPutArea = 401;
    public const int BallPointOut = 402;
    public const int EightBallCountDown = 403;
    public const int EightBallLevelUnlock = 404;
    public const int EightBallLevelBox = 405;
    public const int FingerClick2 = 501;
}
