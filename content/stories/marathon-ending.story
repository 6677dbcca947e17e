place flooded-dressing-room
light dim
music story_bgm/lullaby
enter オストレル -3.5 still
enter アヴレル -1.6 still
enter ニムサ -2.6 still
enter ルーザー 2.4
（夜明けの、すこし前。／九十九回めの立ち回りの途中で、三人は立ったまま眠った。）
ルーザー「……あれ。おーい。……寝てる？／みんな、寝てる。起きてるの、ぼくだけだ。」
mark ルーザー ！
hop ルーザー
ルーザー attack「一番だ！　ぼく、一ば――」
hush
ルーザー idle「……っと。しーっ、だね。」
move ルーザー 1
（小さな拍手が、長いあいだ続いた。／乾いた綱が、するりと動いて、幕が下りはじめる。）
hush
ルーザー「おもしろかったよ。九十九回とも。」
exit ルーザー
ニムサ tease「……行った？　で、アヴレル。ほんとに寝てたの？」
オストレル smile「……本気の、寝息です。／正々堂々、負けました。」
