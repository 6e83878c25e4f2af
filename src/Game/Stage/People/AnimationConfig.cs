/*
 * Keeps one shared record for each clip, under a key of the form actor@clip. The static fields
 * fill the table when the class is initialised: each calls Row, which receives the field's own
 * name, turns it into a key and passes that to Get. Other code can call Get with a key of its own
 * and receives the same object as the field when the keys match. Get makes a record on the first
 * request and takes its asset path from SharedFiles, or from the key itself when no entry exists
 * there.
 */
using System.Runtime.CompilerServices;
using Lumora.Content;

namespace Game.Stage;

/// <summary>
/// The clips of the game's characters. Each member is named by its clip and its actor: "dance_s_01" of "player01". <see cref="Get"/> finds
/// them, and all others that have a file, by the names of their files.
/// </summary>
public static class AnimationConfig
{
    /// <summary>Clips that lie in a file of another name, which then holds several.</summary>
    private static readonly Dictionary<string, string> SharedFiles = new()
    {
        ["player01@close_eye"] = "player01@face_open_eye_V03",
        ["player01@open_eye"] = "player01@face_open_eye_V03",
        ["player02@close_eye"] = "player02@face_openeye",
        ["player02@open_eye"] = "player02@face_openeye",
        ["player02@lower_head"] = "player02@face_zhengmian",
        ["player02@rise_head"] = "player02@face_zhengmian",
    };

    /// <summary>
    /// Holds the records by full key, with upper and lower case distinct. This table and
    /// SharedFiles must stay above the fields that call Row: static initialisers run from top to
    /// bottom, and Row reaches both tables through Get. Moved below those fields, they would still
    /// be null at the first Row call, and initialising the class would fail. Records are only added
    /// here, never removed or replaced.
    /// </summary>
    private static readonly Dictionary<string, QVAnimationData> Records = [];

    /// <summary>The office's designer; also at the bouquet toss.</summary>
    public static readonly QVAnimationData
        RESPONSE_DESIGNER = Row(), STANDBY01_DESIGNER = Row(), STANDBY02_DESIGNER = Row(), TALK01_DESIGNER = Row(), TALK02_DESIGNER = Row(),
        POSE01_DESIGNER = Row(), POSE02_DESIGNER = Row(), POSE03_DESIGNER = Row(), FLOWER_READY_DESIGNER = Row(), FLOWER_POSE_DESIGNER = Row(),
        FLOWER_WIN_DESIGNER = Row(), FLOWER_OUT_DESIGNER = Row(), FLOWER_CHEER_DESIGNER = Row();

    /// <summary>Customers in the office.</summary>
    public static readonly QVAnimationData
        MAN_STANDBY_CLIENT = Row(), MAN_TALK_CLIENT = Row(), LOOK_CLIENT01 = Row(), STANDBY_CLIENT01 = Row();

    /// <summary>The bride.</summary>
    public static readonly QVAnimationData
        COMMON_STANDBY_PLAYER01 = Row(), DANCE_STANDBY_PLAYER01 = Row(), DANCE_TURN01_PLAYER01 = Row(), DANCE_TURN02_PLAYER01 = Row(),
        DANCE_S_01_PLAYER01 = Row(), DANCE_S_02_PLAYER01 = Row(), DANCE_S_03_PLAYER01 = Row(), DANCE_S_04_PLAYER01 = Row(),
        DANCE_S_05_PLAYER01 = Row(), DANCE_S_06_PLAYER01 = Row(), DANCE_S_07_PLAYER01 = Row(), DANCE_S_08_PLAYER01 = Row(),
        DANCE_S_09_PLAYER01 = Row(), DANCE_S_10_PLAYER01 = Row(), DANCE_S_11_PLAYER01 = Row(), DANCE_S_12_PLAYER01 = Row(),
        DANCE_S_END_PLAYER01 = Row(), DANCE_C_01_PLAYER01 = Row(), DANCE_C_02_PLAYER01 = Row(), DANCE_C_03_PLAYER01 = Row(),
        DANCE_C_04_PLAYER01 = Row(), DANCE_C_05_PLAYER01 = Row(), DANCE_C_06_PLAYER01 = Row(), DANCE_C_07_PLAYER01 = Row(),
        DANCE_C_08_PLAYER01 = Row(), DANCE_C_09_PLAYER01 = Row(), DANCE_C_10_PLAYER01 = Row(), DANCE_C_11_PLAYER01 = Row(),
        DANCE_C_12_PLAYER01 = Row(), DANCE_C_END_PLAYER01 = Row(), DANCE_C_STANDBY_PLAYER01 = Row(), DANCE_S_STANDBY_PLAYER01 = Row(),
        DU_TOP_PLAYER01 = Row(), DU_BOTTOM_PLAYER01 = Row(), DU_HEAD_PLAYER01 = Row(), DU_LEFT_TURN_PLAYER01 = Row(), DU_LEFT_WALK_PLAYER01 = Row(),
        DU_LEFT_BACK_PLAYER01 = Row(), DU_RIGHT_TURN_PLAYER01 = Row(), DU_RIGHT_WALK_PLAYER01 = Row(), DU_RIGHT_BACK_PLAYER01 = Row(),
        DU_RESPONSE_PLAYER01 = Row(), DU_BOUQUET_PLAYER01 = Row(), DU_SHOES_PLAYER01 = Row(), DU_LIKE_PLAYER01 = Row(), DU_STANDBY_PLAYER01 = Row(),
        DU_JOIN01_PLAYER01 = Row(), DU_JOIN02_PLAYER01 = Row(), SPA_LYING_PLAYER01 = Row(), SPA_LIE_UP_PLAYER01 = Row(),
        SPA_UP_LIE_PLAYER01 = Row(), FACE_EXPRESSION01_PLAYER01 = Row(), FACE_EXPRESSION02_PLAYER01 = Row(), FACE_EXPRESSION03_PLAYER01 = Row(),
        FACE_EYEBLACK_LEFT_V01_PLAYER01 = Row(), FACE_EYEBLACK_RIGHT_V01_PLAYER01 = Row(), FACE_HAPPYLOOK_PLAYER01 = Row(),
        FACE_HI_PLAYER01 = Row(), FACE_LOOK_PLAYER01 = Row(), FACE_NO_PLAYER01 = Row(), FACE_NOD_PLAYER01 = Row(), CLOSE_EYE_PLAYER01 = Row(),
        OPEN_EYE_PLAYER01 = Row(), FACE_PAIN_PLAYER01 = Row(), FACE_PERFUME_PLAYER01 = Row(), FACE_SEE_PLAYER01 = Row(), FACE_SING_PLAYER01 = Row(),
        FACE_STANDBY_PLAYER01 = Row(), FACE_STOP_PLAYER01 = Row(), FACE_ZHENGMIAN_PLAYER01 = Row(), GAME_CAKE_STANDBY_PLAYER01 = Row(),
        GAME_CAKE_01_PLAYER01 = Row(), GAME_CAKE_02_PLAYER01 = Row(), GAME_EATCAKE_PLAYER01 = Row(), GAME_CAKE_LOSE_PLAYER01 = Row(),
        GAME_CAKE_WIN_PLAYER01 = Row(), PHOTOPOSE_STANDBY_002_PLAYER01 = Row(), PHOTOPOSE_002_001_PLAYER01 = Row(),
        PHOTOPOSE_002_002_PLAYER01 = Row(), PHOTOPOSE_002_003_PLAYER01 = Row(), PHOTOPOSE_006_001_PLAYER01 = Row(),
        PHOTOPOSE_006_002_PLAYER01 = Row(), PHOTOPOSE_STANDBY_005_PLAYER01 = Row(), PHOTOPOSE_005_001_PLAYER01 = Row();

    /// <summary>The groom.</summary>
    public static readonly QVAnimationData
        COMMON_STANDBY_PLAYER02 = Row(), DANCE_STANDBY_PLAYER02 = Row(), DANCE_TURN01_PLAYER02 = Row(), DANCE_TURN02_PLAYER02 = Row(),
        DANCE_S_01_PLAYER02 = Row(), DANCE_S_02_PLAYER02 = Row(), DANCE_S_03_PLAYER02 = Row(), DANCE_S_04_PLAYER02 = Row(),
        DANCE_S_05_PLAYER02 = Row(), DANCE_S_06_PLAYER02 = Row(), DANCE_S_07_PLAYER02 = Row(), DANCE_S_08_PLAYER02 = Row(),
        DANCE_S_09_PLAYER02 = Row(), DANCE_S_10_PLAYER02 = Row(), DANCE_S_11_PLAYER02 = Row(), DANCE_S_12_PLAYER02 = Row(),
        DANCE_S_END_PLAYER02 = Row(), DANCE_C_01_PLAYER02 = Row(), DANCE_C_02_PLAYER02 = Row(), DANCE_C_03_PLAYER02 = Row(),
        DANCE_C_04_PLAYER02 = Row(), DANCE_C_05_PLAYER02 = Row(), DANCE_C_06_PLAYER02 = Row(), DANCE_C_07_PLAYER02 = Row(),
        DANCE_C_08_PLAYER02 = Row(), DANCE_C_09_PLAYER02 = Row(), DANCE_C_10_PLAYER02 = Row(), DANCE_C_11_PLAYER02 = Row(),
        DANCE_C_12_PLAYER02 = Row(), DANCE_C_END_PLAYER02 = Row(), DANCE_C_STANDBY_PLAYER02 = Row(), DANCE_S_STANDBY_PLAYER02 = Row(),
        DU_TOP_PLAYER02 = Row(), DU_BOTTOM_PLAYER02 = Row(), DU_SHOES_PLAYER02 = Row(), DU_LEFT_TURN_PLAYER02 = Row(),
        DU_LEFT_WALK_PLAYER02 = Row(), DU_LEFT_BACK_PLAYER02 = Row(), DU_RIGHT_TURN_PLAYER02 = Row(), DU_RIGHT_WALK_PLAYER02 = Row(),
        DU_RIGHT_BACK_PLAYER02 = Row(), DU_RESPONSE_PLAYER02 = Row(), DU_LIKE_PLAYER02 = Row(), SPA_LYING_PLAYER02 = Row(),
        SPA_LIE_UP_PLAYER02 = Row(), SPA_UP_LIE_PLAYER02 = Row(), FACE_HI_PLAYER02 = Row(), FACE_LOOK_PLAYER02 = Row(), FACE_NO_PLAYER02 = Row(),
        FACE_NOD_PLAYER02 = Row(), CLOSE_EYE_PLAYER02 = Row(), OPEN_EYE_PLAYER02 = Row(), FACE_PAIN_PLAYER02 = Row(), FACE_PERFUME_PLAYER02 = Row(),
        FACE_SEE_PLAYER02 = Row(), FACE_SING_PLAYER02 = Row(), FACE_STANDBY_PLAYER02 = Row(), FACE_STOP_PLAYER02 = Row(),
        LOWER_HEAD_PLAYER02 = Row(), RISE_HEAD_PLAYER02 = Row(), GAME_CAKE_STANDBY_PLAYER02 = Row(), GAME_CAKE_01_PLAYER02 = Row(),
        GAME_CAKE_02_PLAYER02 = Row(), GAME_EATCAKE_PLAYER02 = Row(), GAME_CAKE_LOSE_PLAYER02 = Row(), GAME_CAKE_WIN_PLAYER02 = Row(),
        PHOTOPOSE_STANDBY_002_PLAYER02 = Row(), PHOTOPOSE_002_001_PLAYER02 = Row(), PHOTOPOSE_002_002_PLAYER02 = Row(),
        PHOTOPOSE_002_003_PLAYER02 = Row(), PHOTOPOSE_006_001_PLAYER02 = Row(), PHOTOPOSE_006_002_PLAYER02 = Row(),
        PHOTOPOSE_STANDBY_005_PLAYER02 = Row(), PHOTOPOSE_005_002_PLAYER02 = Row();

    /// <summary>Bridesmaids and groomsmen of the group photographs.</summary>
    public static readonly QVAnimationData
        PHOTOPOSE_STANDBY_006_BM001 = Row(), PHOTOPOSE_STANDBY_006_BM002 = Row(), PHOTOPOSE_STANDBY_006_GM001 = Row(),
        PHOTOPOSE_STANDBY_006_GM002 = Row(), PHOTOPOSE_006_001_BM001 = Row(), PHOTOPOSE_006_001_BM002 = Row(), PHOTOPOSE_006_001_GM001 = Row(),
        PHOTOPOSE_006_001_GM002 = Row(), PHOTOPOSE_006_002_BM001 = Row(), PHOTOPOSE_006_002_BM002 = Row(), PHOTOPOSE_006_002_GM001 = Row(),
        PHOTOPOSE_006_002_GM002 = Row(), PHOTOPOSE_STANDBY_005_BM001 = Row(), PHOTOPOSE_STANDBY_005_BM002 = Row(),
        PHOTOPOSE_STANDBY_005_BM003 = Row(), PHOTOPOSE_STANDBY_005_BM004 = Row(), PHOTOPOSE_005_002_BM001 = Row(), PHOTOPOSE_005_002_BM002 = Row(),
        PHOTOPOSE_005_002_BM003 = Row(), PHOTOPOSE_005_002_BM004 = Row(), PHOTOPOSE_STANDBY_005_GM001 = Row(), PHOTOPOSE_STANDBY_005_GM002 = Row(),
        PHOTOPOSE_STANDBY_005_GM003 = Row(), PHOTOPOSE_STANDBY_005_GM004 = Row(), PHOTOPOSE_005_001_GM001 = Row(), PHOTOPOSE_005_001_GM002 = Row(),
        PHOTOPOSE_005_001_GM003 = Row(), PHOTOPOSE_005_001_GM004 = Row();

    /// <summary>Who catches the bouquet, and who watches.</summary>
    public static readonly QVAnimationData
        FLOWER_STANDBY_PLAYER001 = Row(), FLOWER_CLAP_PLAYER001 = Row(), FLOWER_READY_BM001 = Row(), FLOWER_READY_BM002 = Row(),
        FLOWER_READY_BM003 = Row(), FLOWER_READY_BM004 = Row(), FLOWER_POSE_BM001 = Row(), FLOWER_POSE_BM002 = Row(), FLOWER_POSE_BM003 = Row(),
        FLOWER_CHEER_BM = Row(), FLOWER_OUT_BM = Row(), FLOWER_WIN_BM = Row();

    /// <summary>The same record each time.</summary>
    /// <param name="clip">Actor and clip, as the file is named: "designer@response".</param>
    public static QVAnimationData Get(string clip)
    {
        // A first request makes the record: its name is what follows the @, its path the shared
        // file or else the whole key. "player01@dance_s_01" gives the name "dance_s_01" and the
        // path "player01@dance_s_01", whereas "player01@close_eye" gives "close_eye" with the path
        // "player01@face_open_eye_V03". "player01@open_eye" has that same path but a record of its
        // own, since the key decides. A key without @ is used whole as the name, because IndexOf
        // returns -1 and the slice then starts at 0. Nothing here checks that a file exists, so a
        // mistyped key also gets a record, which stays.
        if (!Records.TryGetValue(clip, out var record))
            Records.Add(clip, record = new QVAnimationData(clip[(clip.IndexOf('@') + 1)..], assetsPath: SharedFiles.GetValueOrDefault(clip, clip)));
        return record;
    }

    /// <summary>
    /// Relies on CallerMemberName, which in a field initialiser supplies the name of the field.
    /// Renaming a field therefore changes the clip it asks for, and calling Row from a method
    /// without an argument would pass that method's name. The field name must end in an underscore
    /// and the actor; with no underscore at all the slice below throws, and the whole class fails
    /// to initialise.
    /// </summary>
    private static QVAnimationData Row([CallerMemberName] string name = "")
    {
        // The last underscore separates the actor, as clip names contain underscores themselves:
        // DANCE_S_01_PLAYER01 splits at index 10 into DANCE_S_01 and PLAYER01, which become
        // "dance_s_01" and "player01".
        var end = name.LastIndexOf('_');
        var (clip, actor) = (name[..end].ToLowerInvariant(), name[(end + 1)..]);
        // Actors that begin with BM or GM keep their capitals, because keys and paths carry them
        // that way: PHOTOPOSE_005_002_BM001 becomes "BM001@photopose_005_002", and FLOWER_CHEER_BM
        // becomes "BM@flower_cheer". Other actors, such as DESIGNER or CLIENT01, are lowered. A
        // new actor with capitals in its key needs its own exception here.
        if (!actor.StartsWith("BM", StringComparison.Ordinal) && !actor.StartsWith("GM", StringComparison.Ordinal)) actor = actor.ToLowerInvariant();
        // Lowering the clip also lowered its version mark, and these clips need the capital back:
        // "face_eyeblack_left_v01" becomes "face_eyeblack_left_V01". The replacement touches every
        // "_v" in the clip, so a further word starting with v would change too.
        if (clip.StartsWith("face_eyeblack", StringComparison.Ordinal)) clip = clip.Replace("_v", "_V", StringComparison.Ordinal);
        // Going through Get, not building a record here, lets the field and later requests by key
        // share one object and applies the shared file names.
        return Get($"{actor}@{clip}");
    }
}
