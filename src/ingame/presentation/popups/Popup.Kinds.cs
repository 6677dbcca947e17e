/*
 * Turns what happens to somebody into a popup: each method chooses the text, the kind of
 * animation, the icon and the look from the settings, and hands them to MessagePopup, which queues
 * the popup at the anchor. Where no settings could be loaded the look is null and the popup still
 * goes out. Methods that answer the popup let the caller ask IsInQueue about it later. The small
 * helpers at the end write the numbers and find the anchor for gold.
 */
using System.Globalization;

namespace Teka.Popups;

// One line for each thing that can happen to somebody.
partial class Popup
{
    public static Popup DamagePopup(int damage, SceneObject? root) => MessagePopup(Amount(damage), EPopupAnim.Damage, null, Settings?.DamagePopup, root);
    /// <summary>
    /// The sign of the number is dropped before the marks are added, so -30 and 30 both read
    /// "30!!".
    /// </summary>
    public static Popup GreatDamagePopup(int damage, SceneObject? root) => MessagePopup($"{Amount(damage)}!!", EPopupAnim.GreatDamage, null, Settings?.GreatDamagePopup, root);
    public static void RecoveryPopup(int heal, SceneObject? root) => MessagePopup(Amount(heal), EPopupAnim.Heal, null, Settings?.RecoveryPopup, root);
    public static void GreatRecoveryPopup(int heal, SceneObject? root) => MessagePopup(Amount(heal), EPopupAnim.GreatHeal, null, Settings?.GreatRecoveryPopup, root);
    public static void BlockUpPopup(int blockGain, SceneObject? root) => MessagePopup($"+{Amount(blockGain)}", EPopupAnim.BlockGain, null, Settings?.BlockUpPopup, root);
    public static Popup BlockDownPopup(int block, SceneObject? root) => BlockDownPopup(block, null, root);
    public static Popup BlockDownPopup(int block, Sprite? icon, SceneObject? root) => MessagePopup($"-{Plain(block)}", EPopupAnim.BlockLoss, icon, Settings?.BlockDownPopup, root);
    public static void BlockDamagePopup(SceneObject? root) => MessagePopup("Block", EPopupAnim.BlockDamage, null, Settings?.BlockDamagePopup, root);
    /// <summary>
    /// Mind the order of the last two arguments: the overload with a number takes the icon first,
    /// the one with a text takes the anchor first.
    /// </summary>
    public static void BuffUpPopup(int amount, Sprite? icon, SceneObject? root) => BuffUpPopup(AmountOrNothing(amount), root, icon);
    public static void BuffUpPopup(string? message, SceneObject? root, Sprite? icon) => MessagePopup(message, EPopupAnim.BuffUp, icon, Settings?.BuffUpPopup, root);
    public static void BuffDownPopup(int amount, Sprite? icon, SceneObject? root) => MessagePopup(AmountOrNothing(amount), EPopupAnim.BuffDown, icon, Settings?.BuffDownPopup, root);
    public static void DebuffUpPopup(int amount, Sprite? icon, SceneObject? root) => DebuffUpPopup(AmountOrNothing(amount), root, icon);
    public static void DebuffUpPopup(string? message, SceneObject? root, Sprite? icon) => MessagePopup(message, EPopupAnim.DebuffUp, icon, Settings?.DebuffUpPopup, root);
    public static void DebuffDownPopup(int amount, Sprite? icon, SceneObject? root) => MessagePopup(AmountOrNothing(amount), EPopupAnim.DebuffDown, icon, Settings?.DebuffDownPopup, root);
    /// <summary>
    /// An empty text makes the view switch its label off, so the icon stands alone.
    /// </summary>
    public static Popup ItemPopup(Sprite? icon, SceneObject? root) => MessagePopup("", EPopupAnim.ItemTrigger, icon, Settings?.ItemPopup, root);
    public static void SystemPopup(string? message, SceneObject? root, Sprite? icon) => MessagePopup(message, EPopupAnim.SystemNotice, icon, Settings?.SystemPopup, root);

    /// <summary>In the middle of the screen.</summary>
    public static Popup ComboPopup(int comboCount) => MessagePopup($" Combo {Plain(comboCount)}", EPopupAnim.Combo, null, Settings?.ComboPopup, GameView.CanvasTransform);

    /// <summary>Over the gold that the player has.</summary>
    public static void GainGoldPopup(int amount) => MessagePopup(Plain(amount), EPopupAnim.GainGold, CoinBag.BagIcon, Settings?.GainGoldPopup, Purse);
    public static void LoseGoldPopup(int amount) => MessagePopup($"-{Plain(amount)}", EPopupAnim.LoseGold, CoinBag.BagIcon, Settings?.LoseGoldPopup, Purse);

    /// <summary>
    /// Null while there is no player or its view is not a PlayerView; Enqueue then drops the popup.
    /// </summary>
    static SceneObject? Purse => (Player.Instance?.GetRawView() as PlayerView)?.GoldTransform;

    /// <summary>
    /// Keeps the sign of the number, unlike Amount.
    /// </summary>
    static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Widened to long first, because Math.Abs throws for int.MinValue; as it is, -2147483648
    /// becomes "2147483648".
    /// </summary>
    static string Amount(int number) => Math.Abs((long)number).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Zero gives no text, so that the popup shows only its icon instead of "0".
    /// </summary>
    static string AmountOrNothing(int number) => number == 0 ? "" : Amount(number);
}
