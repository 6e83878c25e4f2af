namespace Game.Stage;

/// <summary>The game's sounds by name, so that nobody misspells a path.</summary>
public static class GameAudioId
{
    public const string _1kiss_01 = "Sfx/Intro/1.kiss-0.1";
    public const string _2claps_03 = "Sfx/Intro/2.claps-0.3";
    public const string _3cheering_and_clapps_06 = "Sfx/Intro/3.cheering_and_clapps-0.6";
    public const string _4throw_flowers_08 = "Sfx/Intro/4.throw_flowers-0.8";
    public const string _5catch_flowers_09 = "Sfx/Intro/5.catch_flowers-0.9";
    public const string _6land_09 = "Sfx/Intro/6.land-0.9";
    public const string _7hmmm_013 = "Sfx/Intro/7.hmmm-0.13";
    public const string _8steps_016 = "Sfx/Intro/8.steps-0.16";
    public const string _9pop_up_open_016 = "Sfx/Intro/9.pop_up_open-0.16";
    public const string _10bubble_020 = "Sfx/Intro/10.bubble-0.20";
    public const string _11bubble_2_025 = "Sfx/Intro/11.bubble_2-0.25";
    public const string _12dreaming_street_ambiance_028 = "Sfx/Intro/12.dreaming+street_ambiance-0.28";
    public const string _13tada_037 = "Sfx/Intro/13.tada-0.37";

    public const string catch_flowers = "Sfx/Minigames/Flowers/catch_flowers";
    public const string cheering_and_clapps = "Sfx/Minigames/Flowers/cheering_and_clapps";
    public const string throw_flowers = "Sfx/Minigames/Flowers/throw_flowers";

    public const string photographer_falls = "Sfx/Minigames/Photo/fall";
    public const string friends_laugh = "Sfx/Minigames/Photo/laugh";

    public const string eat_055 = "Sfx/Minigames/Rock Paper Sccisors/eat-0.55";
    public const string lick_cake_016 = "Sfx/Minigames/Rock Paper Sccisors/lick_cake-0.16";
    public const string player_turn_animation_019 = "Sfx/Minigames/Rock Paper Sccisors/player_turn_animation-0.19";
    public const string rock_paper_sccisors_draw = "Sfx/Minigames/Rock Paper Sccisors/rock_paper_sccisors_draw";
    public const string throw_cake_015 = "Sfx/Minigames/Rock Paper Sccisors/throw_cake-0.15";
    public const string win_09 = "Sfx/Minigames/Rock Paper Sccisors/win-0.9";
    public const string rock_paper_sccisors_random_07 = "Sfx/Minigames/Rock Paper Sccisors/rock_paper_sccisors_random-0.7";

    public const string crowd_cheer_and_clap_119 = "Sfx/Video 1/Ceremony/crowd_cheer_and_clap-1.19";
    public const string dance_popup_129 = "Sfx/Video 1/Ceremony/dance_popup-1.29";
    public const string dance_popup_2_138 = "Sfx/Video 1/Ceremony/dance_popup_2-1.38";
    public const string dance_popup_3_204 = "Sfx/Video 1/Ceremony/dance_popup_3-2.04";
    public const string kiss_124 = "Sfx/Video 1/Ceremony/kiss-1.24";

    public const string finish_task_01 = "Sfx/Video 1/Common/finish_task_0.1";
    public const string general_button = "Sfx/Video 1/Common/general_button";
    public const string tap_Calendar_or_finish_task_button_05_029 = "Sfx/Video 1/Common/tap_Calendar_or_finish_task_button-0.5+0.29";
    public const string task_bar_open_012 = "Sfx/Video 1/Common/task_bar_open-0.12";
    public const string today_metting_popup_02 = "Sfx/Video 1/Common/today_metting_popup-0.2";

    public const string dressup_pop_up_023_027 = "Sfx/Video 1/Common/Pop ups/dressup_pop_up-0.23+0.27";
    public const string dressup_pop_up2_044_048 = "Sfx/Video 1/Common/Pop ups/dressup_pop_up2-0.44+0.48";

    public const string add_heart_116 = "Sfx/Video 2/Common/add_heart-1.16";
    public const string finish_mission_tap_photo_card_113 = "Sfx/Video 2/Common/finish_mission_tap_photo_card-1.13";
    public const string mission_complete_popup_out_122 = "Sfx/Video 2/Common/mission_complete_popup_out-1.22";
    public const string photo_zoom_106 = "Sfx/Video 2/Common/photo_zoom-1.06";
    public const string photos_woosh_103 = "Sfx/Video 2/Common/photos_woosh-1.03";
    public const string stamp_mission_complete_119 = "Sfx/Video 2/Common/stamp_mission_complete-1.19";
    public const string score_counter_loop_116 = "Sfx/Video 2/Common/score_counter_loop-1.16";

    public const string camera_flash_07 = "Sfx/Video 2/Dance/camera_flash-0.7";
    public const string cheering_05 = "Sfx/Video 2/Dance/cheering-0.5";
    public const string dance_counter_321_02 = "Sfx/Video 2/Dance/dance_counter_321-0.2";
    public const string dance_counter_go_05 = "Sfx/Video 2/Dance/dance_counter_go-0.5";
    public const string dance_end_cheering_028 = "Sfx/Video 2/Dance/dance_end_cheering-0.28";

    public const string dance_music_1 = "bgm/dance_music_1";
    public const string dance_music_2 = "bgm/dance_music_2";
    public const string dance_music_3 = "bgm/dance_music_3";
    public const string office_dressup_music = "bgm/office_dressup_music";
    public const string spa_music = "bgm/spa_music";
    public const string salon_music = "bgm/salon_music";
    public const string game_music = "bgm/game_music";
    public const string music_walkingdowntheaisle_1 = "bgm/music_walkingdowntheaisle_1.19";
    public const string music_walkingdowntheaisle_2 = "bgm/music_walkingdowntheaisle2_1.19";
    public const string music_walkingdowntheaisle_3 = "bgm/music_walkingdowntheaisle3_1.19";

    public const string achieve_one_achievement = "sound_effect/achieve_one_achievement";
    public const string burst = "sound_effect/burst";
    public const string button_click_01 = "sound_effect/button_click_01";
    public const string button_click_02 = "sound_effect/button_click_02";
    public const string button_click_03 = "sound_effect/button_click_03";
    public const string button_click_04 = "sound_effect/button_click_04";
    public const string button_click_05 = "sound_effect/button_click_05";
    public const string button_click_06 = "sound_effect/button_click_06";
    public const string button_click_07 = "sound_effect/button_click_07";
    public const string button_click_09 = "sound_effect/button_click_09";
    public const string button_click_10 = "sound_effect/button_click_10";
    public const string button_click_11 = "sound_effect/button_click_11";
    public const string button_click_12 = "sound_effect/button_click_12";
    public const string button_click_14 = "sound_effect/button_click_14";
    public const string button_click_15 = "sound_effect/button_click_15";
    public const string button_click_16 = "sound_effect/button_click_16";
    public const string button_click_17 = "sound_effect/button_click_17";
    public const string button_click_18 = "sound_effect/button_click_18";
    public const string button_click_19 = "sound_effect/button_click_19";
    public const string button_click_20 = "sound_effect/button_click_20";
    public const string button_click_21 = "sound_effect/button_click_21";
    public const string cake_turn = "sound_effect/cake_turn";
    public const string excellent = "sound_effect/excellent";
    public const string hearts_add_to_bar = "sound_effect/hearts_add_to_bar";
    public const string hello_boy = "sound_effect/hello_boy";
    public const string hello_designer = "sound_effect/hello_designer";
    public const string hello_girl = "sound_effect/hello_girl";
    public const string like_boy = "sound_effect/like_boy";
    public const string like_girl = "sound_effect/like_girl";
    public const string love_girl = "sound_effect/love_girl";
    public const string makeup_brush = "sound_effect/makeup_brush";
    public const string makeup_lashes = "sound_effect/makeup_lashes";
    public const string makeup_lipstick = "sound_effect/makeup_lipstick";
    public const string machinery = "sound_effect/machinery";
    public const string popup = "sound_effect/popup";
    public const string show_photo = "sound_effect/show_photo";
    public const string sneeze_boy = "sound_effect/sneeze_boy";
    public const string sneeze_girl = "sound_effect/sneeze_girl";
    public const string spa_01_cleanser = "sound_effect/spa_01_cleanser";
    public const string spa_02_maskbrush = "sound_effect/spa_02_maskbrush";
    public const string spa_03_acne = "sound_effect/spa_03_acne";
    public const string spa_04_cottonswabs = "sound_effect/spa_04_cottonswabs";
    public const string spa_05_nosepaste_up = "sound_effect/spa_05_nosepaste_up";
    public const string spa_06_nosepaste_down = "sound_effect/spa_06_nosepaste_down";
    public const string spa_08_eyebags = "sound_effect/spa_08_eyebags";
    public const string spa_09_concealer = "sound_effect/spa_09_concealer";
    public const string spa_10_perfume = "sound_effect/spa_10_perfume";
    public const string spa_11_cucumber = "sound_effect/spa_11_cucumber";
    public const string success_1 = "sound_effect/success_1";
    public const string success_2 = "sound_effect/success_2";
    public const string success_3 = "sound_effect/success_3";
    public const string hair_02_water = "sound_effect/hair_02_water";
    public const string hospital_05_spray = "sound_effect/hospital_05_spray";

    public const string showPopupAudio = "showPopupAudio";
}
