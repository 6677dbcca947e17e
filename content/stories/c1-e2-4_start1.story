place rotten-shelves
light dim
music music/elite
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
（満月の夜。森のいちばん大きな本が、／ひとりでに開く。）
sound page-turn
shake
enter 竜 2.5 attack
竜「グルルル……まだだ。まだ閉じさせんぞ。」
アヴレル point「出た！　あの影、やっぱりあんただったんだ！」
オストレル think「……灯りの前に立つと、影は大きくなります。／本人は、わりと、本の大きさです。」
竜 idle「聞こえておるぞ。……わしは、飛び出す竜。／『もう一回』と言われるかぎり、何度でも飛び出す。」
ニムサ tease「だれも言ってないわよ。／ト書きを返して、おとなしく閉じてくれない？」
strike 竜
sound thunder
竜 attack「言ったとも！　毎晩、毎晩、言ったのだ！／閉じたくば、奥の書見台まで来るがいい！」
