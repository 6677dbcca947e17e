// Ostrel joins, and sees the pinpricks.
place rotten-shelves
music music/camp
enter ニムサ -3.1
enter アヴレル -1.8 wave
enter オストレル 2.2 still
アヴレル「こんばんは！　ここの本、借りていい？」
wait 1.2
ニムサ think「……置物かしら。売れそうね。」
アヴレル idle「寝てるのかも。行こっか。」
mark オストレル ！
オストレル idle「……こんばんは。貸し出しは、二週間です。／それと、非売品です。」
hit アヴレル
アヴレル start「しゃべった！　いま！？」
オストレル point「……オストレル。台本の管理をしています。／その、最後の頁。見せてください。」
prop story/last-page#blank
sound page
アヴレル idle「いいけど、まっしろだよ？」
オストレル think「……いいえ。針の穴があります。たくさん。」
ニムサ idle「虫食いでしょ。灯りにかざしても、何も見えなかったわ。」
オストレル idle「……虫は、こんなに行儀よく食べません。／たぶん、灯りのほうが、足りないのです。」
prop off
アヴレル point「ねえ、いっしょに来ない？／この頁が読めるところまで！」
wait 1.6
ニムサ tease「……返事は、明日になりそうね。」
confetti
sound battle-win
オストレル smile「……行きます。／読みかけの本は、置いておけません。」
