namespace UTF;

// Prices, rewards and the length of timers, in seconds.
public static partial class UtilityData
{
    public const int TwentyFourHour = 86400;
    public const float AdIntervalTime = 600; // between two full-screen ads
    public const float Pack1 = 3600; // free play for beginners
    public const float Pack5 = 900; // and for experts
    public const int LifeleftDefault_5 = 5; // lives of the ball shooter after a day
    public const int timeDurationDefault_45min = 2700; // play time of the timed mini game after a day
    public const int timeDurationDefault_15min = 900;

    // The eight slots of the free spin wheel, clockwise
    public static readonly int[] spinWheelTextValue = [2, 20, 5, 3, 30, 8, 6, 4];
    public static int silverCoinCountSlot1 => spinWheelTextValue[0];
    public static int silverCoinCountSlot2 => spinWheelTextValue[1];
    public static int silverCoinCountSlot3 => spinWheelTextValue[2];
    public static int silverCoinCountSlot4 => spinWheelTextValue[3];
    public static int silverCoinCountSlot5 => spinWheelTextValue[4];
    public static int silverCoinCountSlot6 => spinWheelTextValue[5];
    public static int silverCoinCountSlot7 => spinWheelTextValue[6];
    public static int silverCoinCountSlot8 => spinWheelTextValue[7];

    // What an ad pays
    public const int SilverCoinRewardAdValue = 25;
    public const int KeyRewardAdValue = 1;
    public const int GoldCoinAdValue = 5;
    public const int rewardedIntertitialAdsSilverCoins = 20;
    public const int rewardedIntertitialAdsSilverKeys = 5;
    public const int TASK_REWARD_VALUE = 5;

    // Paid actions cost more once the player has completed more levels than this
    public const int DoubleTheCoinDeductAfterLevels = 4;
    public const int QuadrupleTheCoinDeductAfterLevels = 9;
    public const int TWO = 2;
    public const int FOUR = 4;

    // A friend's challenge
    public const int ChallengeVictoryReward = 10;
    public const int ChallengeDefeatReward = 5;
    public const int ChallengeVictoryStarReward = 3;
    public const int ChallengeDefeatStarReward = 1;

    // Mini games by how they limit or pay the player
    public static int[] allLifeLeftSatte = []; // each try takes a life
    public static int[] allTimerState = []; // the day's play time runs down
    public static readonly int[] allGiveCoinsRuntime = [11, 6, 8, 9]; // they pay while they run

    // Leaderboards
    public const int LEADERBOARD_FETCH_DATA_PEOPLE = 12;
    public const int LEADERBOARD_REPORT_RESTRICT_VALUE = 60000; // milliseconds; shorter times don't count

    // The promotion of other games
    public const int TOTALDAILYPROCESS = 2;
    public const int newPromotionAppClose_6 = 6;
    public const int newPromotionAppClose_10 = 10;
    public const int lastPromotionIndex = 2;
    public const int NewlastPromotionIndex = 6;
}
