// The ids of all products that the game knows. Which of them are for sale is set in the scene.
namespace Korb_Mirel;

public sealed partial class MyIAPManager
{
    public const string ProductIDGoldCoin50 = "goldcoin_50";
    public const string ProductIDGoldCoin60 = "goldcoin_60";
    public const string ProductIDGoldCoin65 = "goldcoin_65";
    public const string ProductIDGoldCoin110 = "goldcoin_110";
    public const string ProductIDGoldCoin130 = "goldcoin_130";
    public const string ProductIDGoldCoin135 = "goldcoin_135";
    public const string ProductIDGoldCoin165 = "goldcoin_165";
    public const string ProductIDGoldCoin195 = "goldcoin_195";
    public const string ProductIDGoldCoin205 = "goldcoin_205";
    public const string ProductIDGoldCoin300 = "goldcoin_300";
    public const string ProductIDGoldCoin350 = "goldcoin_350";
    public const string ProductIDGoldCoin365 = "goldcoin_365";
    public const string ProductIDGoldCoin650 = "goldcoin_650";
    public const string ProductIDGoldCoin750 = "goldcoin_750";
    public const string ProductIDGoldCoin775 = "goldcoin_775";
    public const string ProductIDGoldCoin1400 = "goldcoin_1400";
    public const string ProductIDGoldCoin1600 = "goldcoin_1600";
    public const string ProductIDGoldCoin1650 = "goldcoin_1650";
    public const string ProductIDGoldCoin2250 = "goldcoin_2250";
    public const string ProductIDGoldCoin2550 = "goldcoin_2550";
    public const string ProductIDGoldCoin2625 = "goldcoin_2625";
    public const string ProductIDGoldCoin4375 = "goldcoin_4375";
    public const string ProductIDGoldCoin5470 = "goldcoin_5470";
    public const string ProductIDGoldCoin10000 = "goldcoin_10000";
    public const string ProductIDGoldCoin12500 = "goldcoin_12500";
    public const string ProductIDGoldCoin1000Offer = "goldcoin_1000_offer";
    public const string ProductIDLeastCoin = "goldcoin_10";
    public const string ProductIDGoldCoinDouble = "2xgoldcoin_deal4";

    // Special offers of gold, chosen by what the player has bought before.
    public const string ProductIDGoldCoin140BOffer = "goldcoin_140_b_offer";
    public const string ProductIDGoldCoin210BOffer = "goldcoin_210_b_offer";
    public const string ProductIDGoldCoin375BOffer = "goldcoin_375_b_offer";
    public const string ProductIDGoldCoin785BOffer = "goldcoin_785_b_offer";
    public const string ProductIDGoldCoin1660BOffer = "goldcoin_1660_b_offer";
    public const string ProductIDGoldCoin2635BOffer = "goldcoin_2635_b_offer";
    public const string ProductIDGoldCoin5480BOffer = "goldcoin_5480_b_offer";
    public const string ProductIDGoldCoin12525BOffer = "goldcoin_12525_b_offer";

    public const string ProductIDKey10 = "key_10";
    public const string ProductIDKey22 = "key_22";
    public const string ProductIDKey35 = "key_35";
    public const string ProductIDKey63 = "key_63";
    public const string ProductIDKey100 = "key_100";
    public const string ProductIDKey72 = "keys_72";
    public const string ProductIDKey130 = "keys_130";
    public const string ProductIDKey160 = "keys_160";
    public const string ProductIDKey221 = "keys_221";
    public const string ProductIDKey160_recommended = "keys_160_recommended";
    public const string ProductIDKeys105Offer = "keys_105_offer";
    public const string ProductIDKey15BOffer = "key_15_b_offer";
    public const string ProductIDKey30BOffer = "key_30_b_offer";
    public const string ProductIDKey45BOffer = "key_45_b_offer";
    public const string ProductIDKey75BOffer = "key_75_b_offer";

    // Hints, skips and walkthroughs. The amount is the number in the id, not the one in the constant's name.
    public const string ProductIDHintDouble = "2xhint_deal4";
    public const string ProductIDHint10 = "hint_10";
    public const string ProductIDHint22 = "hint_28";
    public const string ProductIDHint33 = "hint_39";
    public const string ProductIDHint60 = "hint_65";
    public const string ProductIDHint130 = "hint_140";
    public const string ProductIDHint280 = "hint_320";
    public const string ProductIDHint450 = "hint_540";
    public const string ProductIDHint825 = "hint_925";
    public const string ProductIDSkipDouble = "2xskip_deal";
    public const string ProductIDSkip10 = "skip_10";
    public const string ProductIDSkip20 = "skip_28";
    public const string ProductIDSkip35 = "skip_39";
    public const string ProductIDSkip60 = "skip_65";
    public const string ProductIDSkip125 = "skip_140";
    public const string ProductIDSkip260 = "skip_320";
    public const string ProductIDSkip405 = "skip_540";
    public const string ProductIDVideoDouble = "2xvideo_deal";
    public const string ProductIDVideo3 = "video_3";
    public const string ProductIDVideo5 = "video_28";
    public const string ProductIDVideo11 = "video_39";
    public const string ProductIDVideo22 = "video_65";
    public const string ProductIDVideo33 = "video_140";

    // Passes for free help, days without ads, and the golden pass.
    public const string ProductIDOffer1 = "up_1hr2";
    public const string ProductIDOffer2 = "up_2hr";
    public const string ProductIDOffer3 = "wup_1hr";
    public const string ProductIDOffer4 = "wup_2hr";
    public const string ProductIDOffer5 = "up_1hr1";
    public const string FivehrOffer = "five_hr_offer";
    public const string TenhrOffer = "ten_hr_offer";
    public const string One_hr_special_offer = "one_hr_special_offer";
    public const string Two_hr_special_offer = "two_hr_special_offer";
    public const string Five_hr_special_offer = "five_hr_special_offer";
    public const string ProductIDOneMonthFree = "one_month_full_free";
    public const string ProductIDCoins_NoAds = "ads_free";
    public const string ProductIDCoins_Keys_Offer = "offer_1";
    public const string ProductIDGoldenPass = "goldenpass";

    // Offered after a level.
    public const string ProductIDOfferLevelEnd1 = "keys_192";
    public const string ProductIDOfferLevelEnd2_780Coins = "coins_780";
    public const string ProductIDOfferLevelEnd3 = "keys_86";
    public const string ProductIDOfferLevelEnd4_360Coins = "coins_360";
    public const string ProductIDOfferLevelEnd5 = "keys_42";
    public const string ProductIDOfferLevelEnd6_200Coins = "coins_200";

    // The packs of VipPage.
    public const string ProductIDVip1 = "pack_1";
    public const string ProductIDVip2 = "pack_2";
    public const string ProductIDVip3 = "pack_3_new";
    public const string ProductIDvipPack40Keys = "vippack_40keys";
    public const string ProductIDvipPack350Coins = "vippack_350coins";

    // Multipliers for the rewards of ads and mini-games.
    public const string ProductIDSubcriptionRewardedAds2x = "common_2x";
    public const string ProductIDSubcriptionRewardedAds3x = "common_3x";
    public const string ProductIDSubcriptionRewardedAds4x = "common_4x";
    public const string ProductSilverCoinRewardx2 = "silvercoinrewardx2";
    public const string ProductSilverCoinRewardx3 = "silvercoinrewardx3";
    public const string ProductSilverCoinRewardx4 = "silvercoinrewardx4";
    public const string Product2XEarnedRewardP1 = "product2xearnedrewardp1";
    public const string Product3XEarnedRewardP1 = "product3xearnedrewardp1";
    public const string Product4XEarnedRewardP1 = "product4xearnedrewardp1";

    // Turns and upgrades for the two wheels, and the gifts in the drawers of PiggyBank.
    public const string ProductIDFreeSpinFirstUpgrade = "freespinupgrade_1";
    public const string ProductIDFreeSpinSecondUpgrade = "freespinupgrade_2";
    public const string ProductIDFreeSpinThirdUpgrade = "freespinupgrade_3";
    public const string ProductIDFreeSpinBuySpins5 = "freespinbuy_5";
    public const string ProductIDFreeSpinBuySpins10 = "freespinbuy_10";
    public const string ProductIDGet2Spin = "getspin_2";
    public const string ProductIDSpin12 = "spin_16";
    public const string ProductIDSpin38 = "spin_48";
    public const string ProductIDPB1 = "pbkey_24";
    public const string ProductIDPB2 = "pbskip_130";
    public const string ProductIDPB3 = "pbhint_135";
    public const string ProductIDPB4 = "pbhint_62";
    public const string ProductIDPB5 = "pbhint_38";
    public const string ProductIDPB6 = "pbskip_38";

    // The daily gift.
    public const string ProductIDDailyGiftCoin10 = "dailygift_coin_10";
    public const string ProductIDDailyGiftCoin20 = "dailygift_coin_20";
    public const string ProductIDDailyGiftCoin30 = "dailygift_coin_30";
    public const string ProductIDDailyGiftCoin40 = "dailygift_coin_40";
    public const string ProductIDDailyGiftKey10 = "dailygift_key_10";
    public const string ProductIDDailyGiftKey20 = "dailygift_key_20";
    public const string ProductIDDailyGiftKey30 = "dailygift_key_30";
    public const string ProductIDDailyGiftKey40 = "dailygift_key_40";
    public const string ProductIDDailyGiftTimer10 = "dailygift_timer_10";
    public const string ProductIDDailyGiftTimer20 = "dailygift_timer_20";
    public const string ProductIDDailyGiftTimer30 = "dailygift_timer_30";
    public const string ProductIDDailyGiftTimer40 = "dailygift_timer_40";
    public const string ProductIDDailyGiftLife10 = "dailygift_life_10";
    public const string ProductIDDailyGiftLife20 = "dailygift_life_20";
    public const string ProductIDDailyGiftLife30 = "dailygift_life_30";
    public const string ProductIDDailyGiftLife40 = "dailygift_life_40";
    public const string ProductIDdailyrewardsubscription1 = "dailyrewardsubscription1";
    public const string ProductIDdailyrewardsubscription2 = "dailyrewardsubscription2";

    // Mini-games.
    public const string ProductLifePurchase1 = "lifepurchase1";
    public const string ProductLifePurchase2 = "lifepurchase2";
    public const string ProductLifePurchase3 = "lifepurchase3";
    public const string ProductTimerPurchase1 = "timerpurchase1";
    public const string ProductTimerPurchase2 = "timerpurchase2";
    public const string ProductTimerPurchase3 = "timerpurchase3";
    public const string ProductIdEarnedCoins10Hint = "earned_coins_p10_hint";
    public const string DotConnect_Hint1 = "dot_connection_hints1";
    public const string DotConnect_Hint2 = "dot_connection_hints2";
    public const string DotConnect_Hint3 = "dot_connection_hints3";
    public const string bubbleshooterproduct_1 = "bubbleshooterproduct_1";
    public const string bubbleshooterproduct_2 = "bubbleshooterproduct_2";
    public const string bubbleshooterproduct_3 = "bubbleshooterproduct_3";
    public const string bubbleshooterproduct_4 = "bubbleshooterproduct_4";
    public const string ballshooterbeginnerpack_250coins = "ballshooterbeginnerpack_250coins";
    public const string tabtoblast_500coins = "tabtoblast_500coins";
    public const string tabtoblast_1100coins = "tabtoblast_1100coins";
    public const string tabtoblast_1800coins = "tabtoblast_1800coins";
    public const string tabtoblast_2400coins = "tabtoblast_2400coins";
    public const string tabtoblast_3000coins = "tabtoblast_3000coins";
    public const string tabtoblast_smallpack = "tabtoblast_smallpack";
    public const string tabtoblast_normalpack = "tabtoblast_normalpack";
    public const string tabtoblast_excitingpack = "tabtoblast_excitingpack";
    public const string tabtoblast_coolpack = "tabtoblast_coolpack";
    public const string tabtoblast_bigpack = "tabtoblast_bigpack";
}
