// The labels: fixed texts that screens draw, in the language that is set. Each has its row in labels_*.inc, which also
// defines it: a label without a row does not link, one with two does not compile.
#pragma once
#include "text/label.h"

namespace TxtF {

// Colour codes, to be put in front of what they colour. Empty until the language is set for the first time.
inline Label gCDefault, gCBlack, gCYBlue, gCCyan, gCGray, gCGreen, gCRed, gCWhite, gCYellow;
inline Label gCBorn2, gCBorn1;  // stallions, mares

// Shared buttons, boxes and units
extern Label ConfirmBox_Title, But_Confirm, But_Cancel, But_Close, But_Upgrade, But_StarDistance, But_BuyHorse,
    But_RanchToRace, But_HorseNoSelect, But_HorseList, But_HorseTraining, But_HorseItem, But_HorseSkill,
    But_HorseRegister, But_HorseRecord, But_ChangeHorseName, But_HorseRMSexAge, But_Speed, But_Power, But_Fit,
    But_Allowtrain, But_Train1, But_Train2, But_Eat1, But_Eat2, NewUser_RegisterRace, But_SelectSkill1, But_Next,
    But_Period, But_Weather, But_Func, But_Notice, But_Ranch, But_Racecourse, But_Cup, But_Box, PhotoShare,
    Input_ClickToEdit, Reg_Select, Pub_Day, Pub_HorseQty, Pub_Room, Pub_Click, Pub_Back, List_Empty;

// What the player waits for, or has waited for in vain
extern Label Wait_Server, Wait_Payment, Wait_Store, Wait_Video, List_NotLoaded;

// Home screen, horse information, training and feeding
extern Label Skill_Launch, Skill_ConditionHorse, Skill_ConditionRegister, Skill_Condition1, Skill_Condition2,
    Skill_Condition3, Skill_Condition4, Skill_Condition5, Skill_Condition6, Skill_Condition7, Skill_Condition8,
    Skill_Condition9, Skill_Condition10, Skill_Condition11, Skill_Condition12, Horse_FullSpace1, Horse_FullSpace2,
    Horse_HaveSkill, Horse_Meter, Horse_Sex, Horse_SexM, Horse_SexM_1, Horse_SexM_2, Horse_SexM_3, Horse_SexF,
    Horse_SexF_1, Horse_SexF_2, Horse_Distance, Horse_RunningMethod, Horse_Father, Horse_Mother, Horse_Weight,
    Horse_Age, Horse_Period, Horse_Point, Horse_Condition, Horse_Speed, Horse_Power, Horse_Fit, Horse_PeriodType1,
    Horse_PeriodType2, Horse_PeriodType3, Horse_Period1, Horse_Period2, Horse_Period3, Horse_Name, Horse_Grade,
    Horse_RecordCup, Horse_InputName, HorseChangeNameOnce, Horse_Born_1, Horse_Born_2, Horse_Run, Horse_AllowTransfer,
    Horse_Star, Horse_AgeYear, Horse_AgeMonth, Horse_TrainAlready, Horse_EatAlready, Horse_RegisterAlready,
    Horse_ReTrain, Training_Report, Racing_Report, Horse_Report, Horse_AllowTrain, Horse_AllowGood, Horse_AllowNormal,
    Horse_AllowTried, Horse_Allowthirsty, HorseTrainAlreay, HorseEatAlreay, Horse_RaceRecord, Horse_ItemUpgarde,
    Horse_ItemColor, Horse_ButtonTraining, Horse_NormalEat, Horse_SpecialEat, Horse_RunningMethod1,
    Horse_RunningMethod2, Horse_RunningMethod3, Horse_Stable, Horse_SkillTotal, Horse_ShortSkillTotal, Horse_SkillUp,
    Horse_ItemUpgrade, Horse_ItemGetoff, HorseItemUpgrade1, HorseItemUpgrade2, HorseItemUpgrade3, HorseItemUpgrade4,
    TrainerTips_Title, TrainerTips_SpeedUp, TrainerTips_Skill, TrainerTips_Item, HorseRetireBornCard, Horse_Comment,
    Horse_InputComment, HorseTransferOversea, HorseTransferOversea_1, HorseTransferOversea_2, HorseTransferOversea_3,
    HorseTransferLocal, HorseTransferLocal_1;
inline Labels<13> Skill_Desc1;
inline Labels<13> Skill_Desc2;
inline Labels<9> Food_Desc;
inline Labels<12> Horse_Tips;
inline Labels<9> Horse_TrainHint;
inline Labels<8> Horse_NewItem;
inline Labels<13> Horse_Skill;
inline Labels<9> TrainingNew_Train;
inline Labels<13> TrainingNew_Eat;

// Horse list, race entry and jockeys
extern Label HorseList_Info, HorseList_Skill, HorseList_Train, HorseList_Eat, HorseList_Item, HorseList_Register,
    HorseList_Record, HorseList_Retire, HorseList_UsedJockey, HorseList_JockeyAdd, SelectRegisterTitle, SelectRegister1,
    SelectRegister2, SelectRegisterDetail11, SelectRegisterDetail12, SelectRegisterDetail21, SelectRegisterDetail22,
    SelectRegisterDetail23, HorseList_INT, HorseRecord_WinInt, Register_OK, Register_OK_Warning, Register_Invalid,
    HorseList_ChampNow, HorseList_RegisterGroup, RegisterGroupChamp, HorseList_GoldChamp, JockeyGuide_Title,
    JockeyList_Help, HorseList_RetireBreed, RegisterRaces_Title, SelectJockey_Title, SelectJockey_Per2,
    SelectJockey_Hire, SelectJockey_UserJockey, SelectJockey_NeverJockey, SelectJockey_Pay, SelectJockey_FriendMatch,
    SelectJockey_Match, UserJockey_NoofRace;

// Races, race card, betting and results
extern Label Friend_Q, Friend_ST, Race_RegEnd, RaceINT_Ranking, RaceINT_Register, RaceINT_Register_Invalid,
    RaceINT_Registered, RaceINT_Help11, RaceINT_Help12, RaceINT_Help13, RaceINT_Help14, RaceINT_Help15, RaceINT_Help16,
    RaceINT_Help21, RaceINT_Help22, RaceINT_Help23, RaceINT_Help24, RaceINT_Help31, RaceINT_Help32, RaceINT_Help33,
    RaceINT_Help34, RaceINT_Help35, RaceINT_RankNo, RaceINT_Region, RegisterINT_Quit, Race_Last400, Race_Skip,
    Race_Pred, Race_ComeSoon, RaceCard_SideBet, Bet_Win, Bet_Place, Bet_Q, Bet_PQ, Bet_SQ, Bet_ST, Bet_ConfirmBet1,
    Bet_CancelBet1, Bet_ChangeUnit, Bet_TotalBet, Bet_MaxBet, Bet_Q1, Bet_Q2, Bet_PQ2, Bet_T, Bet_T1, Bet_T2, Bet_QMix,
    Bet_Pay, Bet_Type, Bet_ResultNo, Bet_UserGetPay, Bet_TotalPay, Bet_Bet, BetT1, BetT2, BetT3, BetTotalTBet,
    Bet_EachBet, Bet_Betting, Bet_ConfirmT, Bet_NotConfirmT, Race_RaceName, Race_Class, Race_Distance, Race_Land,
    Race_Racecourse, Race_WT, Race_LBS, Race_KG, Race_ShortPrize, Race_RegisterFee, Race_NowRace, Race_RaceReplay,
    Race_RaceCard, Race_ParadeRing, Race_StartTime, Race_StartTimeLong, Race_RegisterLastTime, Race_StartRun,
    Race_HorseNo, Race_DrawNo, Race_Fit, Race_HorsSkill, Race_TrainEat, Race_TrainTime, Race_UserName, Race_GroupName,
    Race_JockeyName, Race_RunningMethod, Race_HorseWeight, Race_ResultList, Race_AllChamp, Race_FullWin, Race_Start,
    Race_End, Race_NextStart, Race_ChampComeSoon, Race_Record, Race_ResultNo, Race_LBW, Race_FinishTime,
    Race_SeriesObtain, Race_SeriesHorse, Race_FullBet, Race_MultiBet, Race_AddBet, Race_INTTime,
    RaceIntro_EnterRacecouse, RaceIntro_No, RaceIntro_Name, RaceIntro_Weather, RaceIntro_Racecourse, RaceIntro_Land,
    RaceIntro_Prize, RaceIntro_StartTime, RaceIntro_Condition, RaceIntro_Skill, RaceIntro_ChampPoint, RaceList_WT126,
    RaceList_NormalWT, RaceList_ActionPoint, RaceList_WinPrize, RaceList_SecondPrize, RaceList_CurPoint,
    RaceList_CurRegister, RaceList_CurRecord, RaceList_LastRecord, RaceList_LastLastRecord, RaceList_HorseWT1,
    RaceList_HorseWT2, RaceList_TrainerAdvice2, RaceList_HorseWT, RaceList_RaceCondition, RaceList_Strange,
    RaceList_Oblique, RaceList_LeftRightTurn, RaceList_Prize, RaceList_RegisterFee, RaceList_HorseSkill,
    RaceList_ChampAddPoint, Result_Title, Result_WinCreditsCoin, Result_SpecialCreditsCoin, Result_FullWinCreditsCoin,
    Result_GroupCreditsCoin, Result_ReduceJockeyCredits, Result_ReduceGroupCredits, Result_NoWin, Result_TotalPrize,
    Result_PayGift, Series_Event1, Series_ConditionTitle, Series_ConditionSuccess, Series_Result, Series_ConditionHorse,
    Series_ConditionUser, WinDistance_Level, WinDistance_Nose, WinDistance_ShortHead, WinDistance_Head,
    WinDistance_Neck, WinDistance_1Over4, WinDistance_1Over2, WinDistance_3Over4, WinDistance_1Body, WinDistance_Body,
    WinDistance_Nil, WinDistance_Lost;
inline Labels<143> Race_Comment;
inline Labels<11> Series_Group;
inline Labels<11> Series_Condition;
inline Labels<7> Series_Round;
inline Labels<5> Weather_Str;

// Records, championships and rankings
extern Label UserIntChampRecord, Record_UserSeries, Record_FullWinNoofRacCount, Record_FullWinRacCount,
    Record_FullWinFinishDate, Champ_IntRecord, ChampInt_NotPoint, PointList_MachineRace, PointList_LocalRace,
    PointList_INTRace, Record_AllRegion, ChampTitle10_1, ChampTitle10_2, ChampTitle10_3, RecordChamp_Status0,
    RecordChamp_Status1, RecordChamp_Status2, RecordChamp_Status3, RecordChamp_Status4, RecordChamp_Status5,
    RecordChamp_Status6, RecordKingHorseRegHorse, RecordRaceBormChampHorse, Champ_GiftGet, Champ_NewUser, Champ_Session,
    Champ_AccRecord, Champ_BetRecord, Champ_CurRecord, Champ_RecordHistory, Record_RankList, Record_UpdateRank,
    Record_Help, WinChamp_Gift, OtherRecord_Title, Record_IntRaceRecord, Record_IntRanking, GoldChampRaceInfo,
    GoldChampPrize, GoldChampNoofRegister, GoldChampFinishRace, GoldChampRaceCancel, GoldChampRegisterFull,
    GoldChampHelp1, GoldChampHelp21, GoldChampHelp22, GoldChampHelp3, GoldChampHelp4, GoldChampHelp5, GoldChampHelp6,
    GoldChampHelp7, GoldChampHelp8, GoldChampHelp9, GoldChampHelp10, GoldChampHelp11, AllRanking_Title, AllRanking_Desc,
    AllRanking_Rank, Record_UserRecordTitle, Record_HorseRecordTitle, Record_GroupRecordTitle, Record_BetRecordTitle,
    Record_User_FullWin_Prize, Record_User_FullWin_SuccessRace, Record_User_G1Champ, Record_User_G1ChampHistory,
    Record_User_G2Champ, Record_User_G2Champ_Restrict, Record_User_G2ChampHistory, Record_User_Champ,
    Record_User_ChampHistory, Record_UserWorld, Record_UserWorldHistory, Record_User_TopTrainer,
    Record_User_TopTrainerCur, Record_User_TopTrainerPrev, Record_User_NoofTopTrainer, Record_User_NoofTop,
    Record_User_NoofG1, Record_User_FullWinRecord, Record_User_TopTrainerChamp, Record_Horse_Champ,
    Record_Horse_ChampHistory, Record_Horse_TopofHorse, Record_Horse_TopofHorseCur, Record_Horse_TopofHorsePrev,
    Record_Horse_NoofTopHorse, Record_Horse_NoofTop, Record_Horse_SeriesRecord, Record_Horse_TopofHorseChamp,
    Record_Group_G1Champ, Record_Group_G1ChampHistory, Record_Group_Champ, Record_Group_ChampHistory,
    Record_Group_TopofGroup, Record_Group_TopofGroupCur, Record_Group_TopofGroupPrev, Record_Group_NoofG1,
    Record_Group_TopofGroupChamp, Record_X2, Record_HorseX2, Record_LastWinner, Record_Score, Record_pt, Record_UserBet,
    Record_UserBetHistory, Record_UserAccBet, Record_UserAccBetHistory, Record_CurBet, Record_PressReload,
    Record_TotalPoint, Record_BestPoint, Record_CurPoint, Record_FinishDate, Record_BetDateTime, Record_BetTop,
    Record_BetBet, Record_AccWin, Record_NoofBet;
inline Labels<26> ChampTitle;
inline Labels<26> ChampTitleCode;
inline Labels<9> HorseChamp_Desc;

// Player, settings, menu, map, chat, rooms, friends and mail
extern Label Facebook_Login, FuncList_Title, FuncList_Notice, FuncList_Cup, FuncList_BuyHorse, FuncList_Region,
    FuncList_ChangeRoom, FuncList_ChatRoom, FuncList_Shop, FuncList_Help, FuncList_Mission, FuncList_Ranch,
    FuncList_Setting, FuncList_UserJockey, FuncList_Mail, FuncList_Bag, FuncList_Gift, User_InputName, User_Recover,
    User_NewShirtTitle, User_OpenRegion1, User_OpenRegion2, User_NoRanch, Chat_Title, Chat_AllowSpeak1,
    Chat_AllowSpeak2, Chat_RoomRecord, Chat_RoomRecordCur, Chat_RoomRecordPrev, Chat_PointList, Mail_ReplyMail,
    ServerLocal_Title, ServerLocal_Detail, Login_InputInviteCode, Mail_Sec, Mail_Min, Mail_Hrs, Mail_Day, Mail_MailFrom,
    Mail_MailTo, Mail_NewMail, Mail_Send, Mail_SystemMail, Mail_UserMail, Mail_Header, Mail_Detail, Mail_DeleteAll,
    User_ID, User_TransferID, User_Name, User_InviteCode, User_Password, User_Record, User_ChampRecord, User_HorseReady,
    User_HorseList, User_CurHorse, User_MaxHorse, User_GroupName, User_Friend, User_RegionRank, User_WorldRank,
    User_TopTrainer, User_TopHorse, User_UserCurPoint, User_UserSeries, User_UserSeries_Long, User_JockeyCoupon,
    User_Coin, User_Credits, User_Gold, User_ActionPoint, User_SetPassword, User_ChangePassword, User_InputOldPassword,
    User_InputNewPassword, User_InputNewPassword2, User_ChangeShirtTitle, User_TopCup, User_Girl, User_Report,
    User_WorldRecord, User_RegionRecord, gUpgradeGirl, Friend_Title1, Friend_Title2, Friend_Title3, Friend_Title4,
    Friend_Title5, Friend_Invite, Friend_ConfirmInvite, Friend_RejectInvite, Friend_Delete, Login_SelectGirl,
    Room_Random, Room_NewUser, Room_Public, Room_Privale, Setting_SysTime, Setting_BackMusic, Setting_Sound,
    Setting_Graphic, Setting_TrainingHints, Setting_WeightDisplay, Setting_ServiceAgree, Setting_ResetAccount,
    Setting_Lang;
inline Labels<9> Map_Region;
inline LabelGrid<7, 4> Map_Racecourse;  // region, course: "number~name~"
inline Labels<5> ServerLocal;
inline Labels<9> Login_GirlInfo;

// Groups
extern Label Group_CreateDate, Group_Request, Group_Asset, Group_ButTitle, Group_Chat, Group_LeaderPaid,
    Group_LeaderPaidCondition, Group_LeaderPaidInput, Group_LeaderPaidTotal, Group_CreditsNoenough, Group_GoldNoenough,
    Group_CoinNoenough, Group_PaidTotal, Group_Help_Title, Group_UpTitle, Group_UpMember, Group_UpGold, Group_UpCoin,
    Group_UpCredits, Group_UpCondition, Group_Title1, Group_Title2, Group_Title3, Group_Title4, Group_Title5,
    Group_Title6, Group_WorldTrainer, Group_RegionTrainer, Group_WorldTopHorse, Group_RegionTopHorse,
    Group_ChangeLeader, Group_UpSubLeader, Group_UpSenior, Group_DownSenior, Group_DownNormal, Group_Name, Group_Leader,
    Group_Member, Group_WorldRank, Group_CurPoint, Group_MemberGrade, Group_List, Group_InputName, Group_TopOfGroup,
    Group_InviteRequest, Group_Credits, Group_Coin, Group_PrivateNotice, Group_InputNotice, Group_RequestTrainer,
    Group_InviteGRPID, Group_Take, Group_Earn, Group_Paid, Group_PaidTo, Group_Delete, Group_Record, Group_CurRecord,
    Group_RequestNew, Group_Gold, Group_Horse;
inline Labels<4> Group_Rule_Pos9;
inline Labels<8> Group_Rule_Pos8;
inline Labels<5> Group_Rule_Pos1;
inline Labels<3> Group_Rule_Pos0;
inline Labels<6> Group_Win_Bonus;
inline Labels<10> Group_Grade;

// Shop, wallet, items, gifts, daily bonus and missions
extern Label Event_NoFinish, Event_Finish, News_Events_Desc1, News_Events_Gift, Event_NoOpen, Event_NoOpenDetail,
    Gift_EventTitle2, Gift_EventTitle3, Gift_EventTitle1, Chest_Title, Chest_SureHorse, Chest_SureItem,
    Chest_RandomItem, EventLink, Shop_ChangeCredits, Shop_ChangeCoin, Shop_GoldTransfer, GoldExchange_GoldEx,
    GoldExchange_ToCredits, GoldExchange_ToCoin, GoldTransferUserID, GoldTransferPWD, Gift_From, News_EventsGiftGet,
    News_EventsGiftGot, Mission_Title, Events_FinishTime, Shop_ItemDesc1, Shop_ItemDesc2, Shop_ItemDesc3,
    Shop_ItemDesc4, Shop_ItemDesc5, Item_Stock, ItemList_Bag, Bag_Buy, DailyBonus_Header, DailyBonus_Now,
    DailyBonus_Lastday, DailyBonus_AddGift, Gift_Title, Gift_Waits, Gift_Events, Gift_Desc, Gift_Date, Gift_ExpiredDate,
    Gift_Get, Shop_Buy, Shop_StockQty, Shop_Stock, Shop_DailyJetso, Shop_3Star_Born1, Shop_3Star_Born2, Shop_3Star_Run,
    Shop_4Star_Born1, Shop_4Star_Born2, Shop_4Star_Run, Shop_5Star_Born1, Shop_5Star_Born2, Shop_5Star_Run,
    Shop_6Star_Born1, Shop_6Star_Born2, Shop_6Star_Run, Shop_PaymentHorse5Born0_1, Shop_PaymentHorse5Born1_1,
    Shop_PaymentHorse5Born2_1, Shop_PaymentHorse6Born0_1, Shop_PaymentHorse6Born1_1, Shop_PaymentHorse6Born2_1,
    Shop_PaymentHorse5Born0_2, Shop_PaymentHorse5Born1_2, Shop_PaymentHorse5Born2_2, Shop_PaymentHorse6Born0_2,
    Shop_PaymentHorse6Born1_2, Shop_PaymentHorse6Born2_2, Shop_PackageSell, Shop_RemindTime, Shop_FinishPackageSell,
    Shop_StartTime, Shop_BuyAlready, Shop_PaymentGift1, Shop_PaymentGift2, Shop_PaymentGift4, Shop_PaymentGift5,
    Shop_BuyItem, Shop_BuyQty, Shop_FirstHorse1, Shop_PayNow, Shop_SpecialGiftHorse;
inline Labels<100> Event_Desc;
inline Labels<20> EventLink_Title;
inline Labels<5> News_Events;
inline Labels<5> Shop_PackageDesc;
inline Labels<8> DailyBonus_Day;
inline Labels<4> Shop_Package;

// Ranch, breeding, retirement and horse purchase
extern Label Ranch_Combine, Ranch_CombineCond1, Ranch_CombineCond2, Ranch_CombineCond3, Ranch_FullSpace1,
    Ranch_FullSpace2, Ranch_AllFiltered, BuyHorse_AdvHorse1, BuyHorse_AdvHorse2, BuyHorse_BuyHorse,
    BuyHorse_BuyTenHorse, BuyHorse_EventHeader, BuyHorse_EventTitle2, BuyHorse_EventTitle3, BuyHorse_EndEvent,
    BuyHorse_From, BuyHorse_To, BuyHorse_AdvBuyHorseNextTime, BuyHorse_Point, BuyHorse_RetrunCoin,
    BuyHorse_AddPointTitle, BuyHorse_AddPoint, BuyHorse_AddPointPoint, BuyHorse_SpecOffer, BuyHorse_RestBuy,
    BuyHorse_NoofBuy, BuyHorse_OutofSoldBuy, BuyHorseRecord1, BuyHorseRecord2, BuyHorseRecord3, BuyHorseRecord4,
    BuyHorseRecord5, BuyHorseRecord6, BuyHorseRecord7, BuyHorseRecord8, BuyHorseRecord9, BuyHorseRecord10, Breed_Chance,
    Breed_TrainerHelp, BornChampRunNo, Father_BuyHorseEvent, BHO_NoofBornRegion, BHO_NoofBornGen, BHO_WinINT, BHO_WinG1,
    BHO_HaveSame, BreedHorseUp, BornHorse_Transfer, Retire_Legend1, Retire_Legend2, Retire_Legend3,
    Retire_Legend_Invite, Retire_Legend_No, Retire_Breed1, Retire_Breed2, Retire_Breed_Breed, Retire_Recover1,
    Retire_Recover2, Retire_Recover_Confirm, Retire_Breed_Point, Retire_Breed3, Breed_Recover, Breed_NoofBorn,
    Breed_Gen, Breed_Cup, Breed_NewHorse, Breed_Point, Retire_Quit, LegRanch, BreedRanch, BuyHorseEvents_Horse,
    Breed_FM, Breed_Series, Breed_Ability, Breed_ConfirmBorn1, Breed_Pay, Breed_BornRate, RanchSelectRecoverHorse,
    RanchSelectMHorse, RanchSelectFHorse;

// Refusals that need a text of their own
extern Label Facebook_FacebookRecoverFailure, InputName_InputEnglish, InputName_InvalidWord, Group_ChampFightAlready;

}  // namespace TxtF
